import type { Id } from '@/api/parser';
import type { NamedPurchase } from '@/app/links/purchase';
import { load, scene } from '@/app/router/scene';

export type RatingParams = {
  /** The purchase to rate. Default: the selected one. */
  idRating?: string;
};

export type RatingHomeServiceParams = {
  /** The delivered purchase to rate. Default: the selected one. */
  purchase?: NamedPurchase;
};

export type RatingGalleryParams = {
  /** URL of the photo. */
  image: string;
  title: string;
};

export type RequestInvoiceParams = {
  /** 1 for an online order, 0 for a purchase in a shop. */
  online: 0 | 1;
  /** Number of the order or receipt that customers see. */
  purchaseId: Id;
  /** Date of the purchase, as "YYYY-MM-DD". */
  day?: string;
};

export type RequestInvoiceResultParams = { message?: string };

export const ordersScenes = {
  orders: scene(load('OrdersScreen'), { forCustomers: true, title: 'title.myOrders' }),
  ordersDetail: scene(load('OrdersDetailScreen'), {
    forCustomers: { openOrdersGroup: true },
    title: 'title.purchaseDetail',
  }),
  orderTrackingDelivery: scene(load('TrackingDeliveryDetailScreen'), {
    forCustomers: { openOrdersGroup: true },
    title: 'homeDelivery.title',
    bar: 'none',
  }),

  digitalTicket: scene(load('DigitalTicketScreen'), {
    forCustomers: true,
    title: 'title.myShopping',
    back: 'labelled',
    right: 'onlyDigitalTicket',
  }),
  digitalTicketDetail: scene(load('DigitalTicketDetailScreen'), {
    forCustomers: { openDigitalTicketGroup: true },
    title: 'title.purchaseDetail',
    back: 'labelled',
  }),
  digitalTicketTrackingDelivery: scene(load('TrackingDeliveryDetailScreen'), {
    forCustomers: { openDigitalTicketGroup: true },
    title: 'homeDelivery.title',
    bar: 'none',
  }),
  paperTicket: scene(load('PaperTicketScreen'), { title: 'digitalTicket.title', back: 'labelled' }),
  sustainabilityConsent: scene(load('SustainabilityConsentScreen'), { title: 'title.myShopping', back: 'labelled' }),

  mapsTrackingDelivery: scene(load('MapsTrackingDeliveryScreen'), { forCustomers: true, bar: 'none' }),
  lightBoxTrackingDelivery: scene(load('TrackingDeliveryLightBox')),

  rating: scene<RatingParams>(load('RatingScreen'), { forCustomers: true, bar: 'none' }),
  ratingResult: scene(load('RatingResultScreen'), { bar: 'none' }),
  ratingGallery: scene<RatingGalleryParams>(load('RatingGalleryScreen'), {
    title: 'title.ratingShop',
    back: 'labelled',
  }),
  ratingShowResult: scene(load('RatingShowResultScreen'), { title: 'title.ratingFinished', back: 'labelled' }),
  ratingHomeService: scene<RatingHomeServiceParams>(load('RatingHomeServiceScreen'), {
    forCustomers: true,
    bar: 'none',
  }),
  ratingHomeServiceResult: scene(load('RatingHomeServiceResultScreen'), { bar: 'none' }),

  requestInvoice: scene<RequestInvoiceParams>(load('RequestInvoiceScreen'), { bar: 'none' }),
  requestInvoiceForm: scene<RequestInvoiceParams>(load('RequestInvoiceFormScreen'), { bar: 'none' }),
  requestInvoiceResult: scene<RequestInvoiceResultParams>(load('RequestInvoiceResultScreen'), { bar: 'none' }),
};
