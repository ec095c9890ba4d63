/*
 * Holds the Spanish texts of the catalog, grouped by topic. The object is checked against
 * `Translation<typeof en>`, so the English texts set the structure that this one has to fit; they
 * are imported only as a type and add nothing at run time. Names in double braces are placeholders
 * for values, such as `{{product}}`. Where the wording depends on a number, an entry is split into
 * `one` and `other`, or into separate keys such as `vemito` and `vemitos`. Some texts are whole
 * messages, others are fragments to be joined with more text.
 */
import type { Translation } from '@/ui/texts/types';
import type { en } from './en';

/**
 * Keep the placeholder names when changing a text: similar entries use different ones, such as
 * `{{count}}`, `{{qty}}` and `{{quantity}}`. With `count` 3 and `product` "Leche", `addedUn.other`
 * reads "Añadidos 3 unidades", then "Leche" on the next line. `addedUn.one` has its 1 written out
 * and uses no number. Spaces at the edges of a text are part of it: `product.kgs` starts with one
 * and `search.searchRecommended` ends with one, which keeps them apart from the text beside them.
 * `satisfies` checks the structure, while `as const` keeps the literal type of each text.
 */
export const es = {
  cart: {
    addedUn: {
      one: 'Añadido 1 unidad\n{{product}}',
      other: 'Añadidos {{count}} unidades\n{{product}}',
    },
    addedKg: {
      kgs: 'Añadido {{kgr}} Kgs {{grs}} Grs\n{{product}}',
      grs: 'Añadido {{grs}} Grs\n{{product}}',
    },
    addProductsFromCatalog: 'O puedes hacerlo navegando por las categorías de nuestro catálogo',
    addProductsFromLists: 'Si lo deseas, puedes hacerlo directamente desde TUS LISTAS',
    emptyCart: 'Todavía no has añadido productos a tu carrito',
    emptyList: 'No hay productos en la Cesta',
    grandTotal: 'Total General',
    grs: '{{grs}}grs',
    kgs: {
      one: '{{count}}kg',
      other: '{{count}}kgs',
    },
    addedTwice: 'Puede que se haya añadido más de lo que querías. Comprueba las cantidades antes de seguir.',
    changedElsewhere:
      'La cantidad de {{product}} había cambiado mientras tanto. Tu carrito contiene ahora: {{quantity}}',
    notEmptied:
      'Tu carrito se cambió en otro dispositivo, así que no hemos quitado nada. Míralo y vuelve a intentarlo.',
    removedElsewhere: '{{product}} ya no está en tu carrito: se quitó o se pidió en otro dispositivo.',
    mayBeAdded:
      'Hemos perdido la conexión. Mira tu carrito antes de volver a intentarlo: puede que los productos ya estén ahí.',
    messageEmptyCart: '¿Quieres eliminar todos los productos de tu cesta?',
    subtotal: 'Total Parcial',
    titleEmptyCart: 'Vaciar la cesta',
    shippingCostNotIncluded: 'Gastos de envío no incluidos',
    pickupFree: 'para recoger gratis',
    freeShipping: 'para envío gratis',
    freeHomeDelivery: 'Envio a domicilio gratis',
    freeStorePickup: 'Recogida en tienda gratis',
    freePickupPoint: 'Punto de recogida gratis',
    recalculateCart: 'Estamos calculando\nel total de tu cesta...',
    unit: '{{qty}} ud.',
    rewards: {
      vemito: '{{qty}} vemito',
      vemitos: '{{qty}} vemitos',
      and: 'y',
      or: 'o',
      youHave: 'Tienes',
    },
    changed: 'Tu carrito contiene ahora: {{quantity}}\n{{product}}',
  },
  filteringOptions: {
    listClear: 'Actualmente no tenemos filtros.\nInténtalo más tarde',
    order: {
      default: 'Defecto',
      vemito: 'Vemitos',
      vemitoByAscendin: 'Vemitos (Mayor a Menor)',
      vemitoByFallin: 'Vemitos (Menor a Mayor)',
      name: 'Nombre',
      price: 'Precio',
      priceFromHighestTolowest: 'Precio (Mayor a Menor)',
      priceFromLowestToHighest: 'Precio (Menor a Mayor)',
      SortByAscendingName: 'Nombre (A-Z)',
      SortByFallingName: 'Nombre (Z-A)',
    },
    filter: {
      flutenFreeProducts: 'Productos sin gluten',
      VelmarketProducts: 'Productos Velmarket',
      sales: 'Productos en oferta',
      VemitosProducts: 'Productos con Vemitos',
    },
  },
  home: {
    alertVemoTurn: '¡Quedan dos números\npara tu turno!',
    emptyList: 'No hay categorías a mostrar',
    myCardVelmarket: 'Mi ID Velmarket',
    shops: 'Tiendas',
    timetable: 'Horarios',
  },
  lightBox: {
    messageCustomerUpdated: 'Los datos del cliente fueron actualizados correctamente',
    messageWarning:
      'Para recoger sus compras, es necesario seleccionar una tienda física, pero siempre puede ir a la opción de Tiendas y seleccionar su tienda predeterminada',
    messageUserPassword: 'Para usar una tarjeta guardada es necesario que introduzcas nuevamente tu clave de usuario.',
  },
  product: {
    byUnits: 'Por unidades',
    byWeight: 'Por peso',
    grs: ' Grs',
    kgs: ' Kgs',
    quantity: 'Cantidad',
    moreInformation: 'Más información:',
    selectCustomOption: 'No olvides seleccionar la opción: {{label}}',
    selectTypeOfQuantity: 'Seleccione el tipo de cantidad',
    selectAmount: 'Selecciona la cantidad',
    selectWeight: 'Selecciona el peso',
    offer: 'Oferta',
    before: 'antes',
    pieces: {
      one: '{{count}} unidad de {{product}}',
      other: '{{count}} unidades de {{product}}',
    },
    kilograms: {
      one: '{{count}} kilo de {{product}}',
      other: '{{count}} kilos de {{product}}',
    },
    grams: '{{grams}} gramos de {{product}}',
  },
  productList: {
    error: {
      listClear: 'No hay productos a mostrar',
      filterEmpty: 'No se ha encontrado ningún producto',
    },
  },
  promotion: {
    emptyList: 'No hay promociones actualmente',
  },
  search: {
    bottom: 'Ver todos los resultados de',
    deleteHistory: 'Borrar historial',
    deleteHistoryMessage: '¿Deseas eliminar el historial de búsqueda?',
    emptyList: 'No se han encontrado resultados\nde la búsqueda.\nInténtalo más tarde.',
    emptySearchHistory: 'No hay búsquedas guardadas',
    errorMensaje: 'La búsqueda tiene que tener dos caracteres como minimo para poder realizarla',
    infoResult: '{{index}} resultado con "{{search}}"',
    recentSearch: 'Búsqueda reciente',
    searchRecommended: '{{index}} resultado con "{{searchRecommended}}" en lugar de ',
  },
} as const satisfies Translation<typeof en>;
