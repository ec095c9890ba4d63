/*
 * Holds the Spanish texts for receipts, orders, ratings, invoices, the paperless consent and
 * delivery tracking. Components look them up through `strings` by dotted key, such as
 * 'digitalTicketDetail.numberTicket', and pass the values for the placeholders in double braces.
 * The texts of the paper ticket come from their own module and are mounted under `paperTicket`.
 * The English texts set the type that this object has to satisfy.
 */
import { receipt } from './receipt';

import type { Translation } from '@/ui/texts/types';
import type { en } from './en';

/**
 * `satisfies` checks the object against the type made from `en` without widening it, and `as
 * const` keeps the literal texts. `en` is imported as a type only, so this module doesn't load the
 * English texts at run time. Placeholder names must stay equal to the names that callers pass:
 * TicketHeader passes `{ value: ticket_id }`, so the number '4711' gives 'Nº ticket: 4711'. A
 * renamed placeholder would no longer be filled. `leftStop` and `leftStops` are separate keys for
 * singular and plural, and both take `stops`. Each `\n` is a line break in the shown text.
 */
export const es = {
  homeDelivery: {
    title: 'Pedido a domicilio',
  },
  digitalTicket: {
    title: 'Tus tickets de compra',
    buttonName: 'Escanear ticket de papel',
    emptyList: 'No hay tickets a mostrar',
    textTicketDigital: 'Prescinde del ticket de papel y contribuye con una compra sostenible',
    modalInfoTicket: {
      message: 'Añade tu ticket de papel escaneando el código QR verás en la zona inferior del recibo.',
      button: 'Entendido, no mostrar más',
    },
    myTickets: 'Mis tickets',
  },
  digitalTicketDetail: {
    date: 'Fecha: {{value}}',
    emptyList: 'No hay productos',
    title: 'Detalle ticket',
    titleView: 'Detalle',
    timeToDelivery: 'Entrega aprox: {{time}} ver mapa de reparto',
    seeDeliveryMap: 'Ver mapa de reparto',
    numberTicket: 'Nº ticket: {{value}}',
    paymentMethod: 'Método de pago: {{value}}',
    rateHomeService: 'Valorar servicio a domicilio',
    requestInvoice: 'Pedir factura',
    repurchase: 'Comprar online',
  },
  orders: {
    deliveryDay: 'Día de la entrega:',
    emptyList: 'No hay pedidos',
    emptyListProducts: 'No hay productos',
    observations: 'Observaciones: ',
    orderDataBilling: 'Datos de facturación',
    orderDataShipping: 'Datos de envío',
    orderDate: 'Fecha:',
    orderDetails: 'Detalles del pedido',
    orderDetail: 'Detalle',
    orderNumber: 'Nº Pedido: {{order}}',
    orderState: 'Estado:',
    paymentMethod: 'Método de pago:',
    reorderSuccess: 'Los productos se añadieron a tu lista de la compra correctamente',
    shippingCosts: 'Gasto de Envío/Preparación',
    shippingMethod: 'Método de envío:',
    statusCanceled: 'Cancelado',
    statusComplete: 'Completo',
    statusPending: 'Pendiente',
    statusProcessing: 'Procesando',
    yourOrder: 'Tu pedido',
  },
  paperTicket: receipt,
  rating: {
    emptyList: 'No hay datos a mostrar',
    noData: 'No hay valoraciones en este momento',
    option1: '1 (Muy bajo)',
    option2: '2 (Bajo)',
    option3: '3 (Normal)',
    option4: '4 (Alto)',
    option5: '5 (Excelente)',
    resultThanks:
      'Muchas gracias por dedicar un momento a valorar nuestro servicio. Tu opinión nos ayuda a mejorar cada día, porque nuestro objetivo es ofrecerte la mejor experiencia de compra, tanto en nuestras tiendas como en tu casa. Valoramos todos tus comentarios.\n\nGracias por confiar en Velmarket.',
  },
  requestInvoice: {
    result: 'Hemos solicitado tu factura\n{{invoice}} para el email\n{{email}}',
    title: 'Solicitar factura digital',
    textButtonSendInvoice: 'PEDIR FACTURA',
  },
  sustainabilityConsent: {
    chooseDigitalTicket: 'Si eliges ticket digital, en tu próxima compra no recibirás el ticket en papel',
    dispenseThePaper: 'Prescinde del ticket de papel y\ncontribuye con una compra sostenible',
    title: 'Compromiso sostenibilidad',
  },
  trackingDelivery: {
    deliveryApprox: 'Entrega aprox en {{hours}} hr {{minute}} mín',
    deliveryFollows: 'Su entrega es la siguiente',
    leftStop: 'Quedan {{stops}} parada',
    leftStops: 'Quedan {{stops}} paradas',
    address: 'Dirección:',
    deadline: 'Fecha de entrega:',
    purchaseWasDelivered: 'Su compra fue entregada el día {{date}} a las {{hours}}',
    noDelivery: 'Ahora no hay ningún pedido en camino. Encontrarás tus pedidos en «Mis compras».',
  },
} as const satisfies Translation<typeof en>;
