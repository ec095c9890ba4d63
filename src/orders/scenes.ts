/*
 * Builds the route table for orders, receipts, delivery tracking, ratings and invoice requests.
 * Entries pair a screen name, passed to `lazyScreen`, with options such as a title, a bar or
 * customer access. The type argument of `scene` ties an entry to the params of its screen, so the
 * param types here are the contract between the code that routes and the screen that opens.
 */
import type { Id } from '@/api/parser';
import type { PurchaseReference } from '@/app/links/purchase';
import { lazyScreen, scene } from '@/app/router/scene';
import type { DeliveryToRate } from './rating/delivery.rules';

/**
 * TicketHeader routes to `ratingGroup` with a param of this name, filled from the receipt's
 * `entity_id`.
 */
export type RatingParams = {
  /** Id of the purchase to rate. Default: the selected purchase. */
  idRating?: Id;
};

/**
 * The field is optional, so the screen must cope with being opened without a purchase.
 */
export type RatingHomeServiceParams = {
  /** The delivered purchase to rate. */
  purchase?: PurchaseReference;
};

/**
 * `delivery` is required here, unlike the purchase of the form: there is no result to show without
 * it.
 */
export type RatingHomeServiceResultParams = { delivery: DeliveryToRate };

export type RatingGalleryParams = {
  /** URL of the photo. */
  image: string;
  /**
   * Separate from the title of the scene, which is fixed to 'title.ratingShop' below.
   */
  title: string;
};

/**
 * Shared by `requestInvoice` and `requestInvoiceForm`, so both routes take the same data. A
 * receipt uses `online: 0` and its `ticket_id`, not its `entity_id`, as TicketFooter does.
 */
export type RequestInvoiceParams = {
  /** 1 for an online order, 0 for a purchase in a shop. */
  online: 0 | 1;
  /** Number that customers see: `increment_id` of an order, or `ticket_id` of a receipt. */
  purchaseId: Id;
  /** Date of the purchase, as "YYYY-MM-DD". */
  day?: string;
};

export type RequestInvoiceResultParams = { message?: string };

/**
 * One screen can serve several keys: TrackingDeliveryDetailScreen is both `orderTrackingDelivery`
 * and `digitalTicketTrackingDelivery`, which differ in the group they name in `forCustomers`. A
 * change to that screen affects both routes.
 */
export const ordersScenes = {
  orders: scene(lazyScreen('OrdersScreen'), { forCustomers: true, title: 'title.myOrders' }),
  ordersDetail: scene(lazyScreen('OrdersDetailScreen'), {
    forCustomers: { openOrdersGroup: true },
    title: 'title.purchaseDetail',
  }),
  orderTrackingDelivery: scene(lazyScreen('TrackingDeliveryDetailScreen'), {
    forCustomers: { openOrdersGroup: true },
    title: 'homeDelivery.title',
    bar: 'none',
  }),

  digitalTicket: scene(lazyScreen('DigitalTicketScreen'), {
    forCustomers: true,
    title: 'title.myShopping',
    back: 'labelled',
    right: 'onlyDigitalTicket',
  }),
  digitalTicketDetail: scene(lazyScreen('DigitalTicketDetailScreen'), {
    forCustomers: { openDigitalTicketGroup: true },
    title: 'title.purchaseDetail',
    back: 'labelled',
  }),
  digitalTicketTrackingDelivery: scene(lazyScreen('TrackingDeliveryDetailScreen'), {
    forCustomers: { openDigitalTicketGroup: true },
    title: 'homeDelivery.title',
    bar: 'none',
  }),
  paperTicket: scene(lazyScreen('PaperTicketScreen'), { title: 'digitalTicket.title', back: 'labelled' }),
  sustainabilityConsent: scene(lazyScreen('SustainabilityConsentScreen'), {
    forCustomers: true,
    title: 'title.myShopping',
    back: 'labelled',
  }),

  mapsTrackingDelivery: scene(lazyScreen('MapsTrackingDeliveryScreen'), { forCustomers: true, bar: 'none' }),
  lightBoxTrackingDelivery: scene(lazyScreen('TrackingDeliveryLightBox')),

  rating: scene<RatingParams>(lazyScreen('RatingScreen'), { forCustomers: true, bar: 'none' }),
  ratingResult: scene(lazyScreen('RatingResultScreen'), { bar: 'none' }),
  ratingGallery: scene<RatingGalleryParams>(lazyScreen('RatingGalleryScreen'), {
    title: 'title.ratingShop',
    back: 'labelled',
  }),
  ratingShowResult: scene(lazyScreen('RatingShowResultScreen'), { title: 'title.ratingFinished', back: 'labelled' }),
  ratingHomeService: scene<RatingHomeServiceParams>(lazyScreen('RatingHomeServiceScreen'), {
    forCustomers: true,
    bar: 'none',
  }),
  ratingHomeServiceResult: scene<RatingHomeServiceResultParams>(lazyScreen('RatingHomeServiceResultScreen'), {
    forCustomers: true,
    bar: 'none',
  }),

  requestInvoice: scene<RequestInvoiceParams>(lazyScreen('RequestInvoiceScreen'), { bar: 'none' }),
  requestInvoiceForm: scene<RequestInvoiceParams>(lazyScreen('RequestInvoiceFormScreen'), { bar: 'none' }),
  requestInvoiceResult: scene<RequestInvoiceResultParams>(lazyScreen('RequestInvoiceResultScreen'), { bar: 'none' }),
};
