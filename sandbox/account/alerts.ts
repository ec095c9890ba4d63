/*
 * Serves the customer's inbox and the notices that the app shows on top of its screens. The texts
 * are created anew for each request in the language of that request, while the state holds only
 * what customers did: which messages are still unread and which notices they have dismissed. The
 * two are joined by id, so an id must keep its meaning across languages and requests. The unread
 * ids also give the number of unread alerts in the customer's extra info.
 */
import type { InboxAlert } from '@/account/alerts/alerts.state';
import { type ModalAlert, modalType } from '@/account/modalAlerts/modalAlerts.state';
import { type Language, translator } from '../configuration/texts';
import { ContractError, flag, record } from '../contract';
import { timeInDays } from '../days';
import { fruitCouponCode } from '../loyalty/issuedCoupons';
import { operation } from '../operation';
import { createResettableState } from '../state';
import { fullScreenNotices } from '../sandboxEvents';

/**
 * The Swedish locale writes dates as year-month-day with leading zeros. The date is that of the
 * local time zone.
 */
const getDateDaysAgo = (days: number) => new Date(timeInDays(-days)).toLocaleDateString('sv');

/** Messages of the inbox, the latest first. */
function createInboxMessages(language: Language): Omit<InboxAlert, 'is_readed'>[] {
  const translate = translator(language);
  return [
    {
      id: '905',
      created_at: getDateDaysAgo(0),
      title: translate('Yogures y postres, 3x2', 'Yoghurts and desserts, 3 for 2'),
      description: translate(
        'Mézclalos como quieras: te regalamos el más barato.',
        'Mix them: the cheapest one is free.',
      ),
      extra_message: translate('Hasta el domingo', 'Until Sunday'),
      type: 'offer',
      push_data: { action_type: '3', internal_link: 'menuCategories' },
    },
    {
      id: '904',
      created_at: getDateDaysAgo(1),
      title: translate('Tienes un cupón nuevo', 'You have a new coupon'),
      description: translate('3 € menos en fruta y verdura.', '3 € off fruit and vegetables.'),
      extra_message: '',
      type: 'coupon',
      push_data: { action_type: '3', internal_link: 'myAccountCoupons', entity_id: fruitCouponCode },
    },
    {
      id: '903',
      created_at: getDateDaysAgo(4),
      title: translate('Menos plástico, más isla', 'Less plastic, more island'),
      description: translate(
        'Desde hoy, las bolsas de fruta se hacen de fécula de papa.',
        'From today, our fruit bags are made of potato starch.',
      ),
      extra_message: translate('Lee cómo lo hacemos', 'Read how we do it'),
      type: 'news',
      push_data: { action_type: '2', web_link: 'https://www.velmarket.example/sostenibilidad' },
    },
    {
      id: '902',
      created_at: getDateDaysAgo(12),
      title: translate('Gracias por tu opinión', 'Thank you for your opinion'),
      description: translate(
        'La hemos pasado al equipo de tu tienda.',
        'We have passed it on to the team of your shop.',
      ),
      extra_message: '',
      type: 'info',
      push_data: { action_type: '1' },
    },
  ];
}

/** Ids of unread messages, by customer id. Customers who aren't listed have an empty inbox. */
const unreadIds = createResettableState(
  () =>
    new Map([
      ['1000', new Set(['905', '904', '903'])],
      ['1001', new Set(['905', '903'])],
      ['1002', new Set<string>()],
    ]),
);

/**
 * For listed customers this is the stored set itself, so deleting an id from it marks the message
 * as read. Others get a new empty set, and changes to that one are lost.
 */
export const getUnreadIds = (customerId: string): Set<string> => unreadIds.now.get(customerId) ?? new Set();

/**
 * An empty set and a missing entry differ. Customer 1002 has an empty set and sees all messages as
 * read, while a customer without an entry sees none. Customer 1000 has three unread messages, and
 * only 902 is read.
 */
const getInbox = (customerId: string, language: Language): InboxAlert[] =>
  unreadIds.now.has(customerId)
    ? createInboxMessages(language).map((message) => ({
        ...message,
        is_readed: !getUnreadIds(customerId).has(String(message.id)),
      }))
    : [];

/**
 * Spread first into each notice, so that the notice's own fields win, like the severity 7 of the
 * product recall.
 */
const noticeDefaults = { can_block: false, can_block_text: '', image: '', severity: 0, priority: 1 };

/**
 * Notice bar of the home and, if `fullScreenNotices` turns them on, two full-screen notices. Customers must confirm the
 * first of these two.
 */
function createNotices(language: Language): Required<ModalAlert>[] {
  const translate = translator(language);
  const bar = {
    ...noticeDefaults,
    id: '1',
    modal_type: modalType.HEADER_FIXED,
    name: '',
    message: translate('Esta semana, yogures 3x2', 'This week, yoghurts 3 for 2'),
    button_text: '',
    can_close: true,
  };
  // While the event is off, notices 2 and 3 don't exist at all, so executing one of them fails
  // with 404.
  if (!fullScreenNotices.now.notices) return [bar];
  return [
    bar,
    {
      ...noticeDefaults,
      id: '2',
      modal_type: modalType.MODAL,
      name: translate('Retiramos un producto', 'We are recalling a product'),
      message: translate(
        'Si has comprado queso semicurado al pimentón del lote 2611, no lo comas: puede contener trozos de plástico. Llévalo a cualquiera de nuestras tiendas y te devolvemos el dinero, también sin ticket.',
        'If you have bought the semi-cured cheese with paprika of batch 2611, do not eat it: it may contain pieces of plastic. Take it to any of our shops and we will give you your money back, even without the receipt.',
      ),
      button_text: translate('Lo he leído', 'I have read it'),
      can_close: false,
      severity: 7,
    },
    {
      ...noticeDefaults,
      id: '3',
      modal_type: modalType.MODAL,
      name: translate('Tus yogures, 3x2', 'Your yoghurts, 3 for 2'),
      message: translate(
        'Toda esta semana te regalamos uno de cada tres. Mézclalos como quieras.',
        'All this week one in three is on us. Mix them as you like.',
      ),
      image: `/banners/${language}/yoghurts.png`,
      button_text: translate('Ver los yogures', 'See the yoghurts'),
      can_close: true,
      can_block: true,
    },
  ];
}

/** Notices that customers have confirmed or turned off for good, as "CUSTOMER_ID NOTICE_ID". */
const dismissedNotices = createResettableState(() => new Set<string>());

/**
 * Fetching the inbox marks nothing as read. The app has to report each message that the customer
 * has read.
 */
export const alertOperations = [
  operation('GET', 'alerts', { token: 'customer' }, ({ customer, language }) => ({
    items: getInbox(customer.id, language),
  })),

  operation('PUT', 'alert/read/:alertId', { token: 'customer' }, ({ customer, params, language }) => {
    // Looks in the whole inbox, not just among the unread messages. Marking a message twice
    // therefore succeeds, while an unknown id, or any id for a customer without an inbox, gives
    // 404.
    if (!getInbox(customer.id, language).some(({ id }) => id === params.alertId)) {
      throw new ContractError(`the customer has no alert ${params.alertId}`, 404);
    }
    getUnreadIds(customer.id).delete(params.alertId);
    return { code: '0', message: '' };
  }),

  operation('GET', 'customer/modal-alerts', { token: 'customer' }, ({ customer, language }) => ({
    items: createNotices(language).filter(({ id }) => !dismissedNotices.now.has(`${customer.id} ${id}`)),
  })),

  operation(
    'POST',
    'customer/modal-alert/:alertId/execute',
    { token: 'customer', body: { modalAlertExecutionRequest: record({ block: flag }) } },
    ({ customer, params, body, language }) => {
      // Searches all current notices, including dismissed ones, so repeating the request for a
      // confirmed notice isn't an error. The set ignores the duplicate.
      const notice = createNotices(language).find(({ id }) => id === params.alertId);
      if (!notice) throw new ContractError(`there is no notice ${params.alertId}`, 404);
      // Notice 2 can't be closed, so confirming it is enough to dismiss it, even with `block`
      // false. Customer 1000 then has the entry "1000 2". Notice 3 is dismissed only if `block` is
      // true. Otherwise the app gets it again with the next request.
      if (body.modalAlertExecutionRequest.block || !notice.can_close)
        dismissedNotices.now.add(`${customer.id} ${notice.id}`);
      // Notices that can be closed are advertisements: accepting them opens the categories.
      return { code: '0', message: '', ...(notice.can_close && { extra: { redirect_app: 'menuCategories' } }) };
    },
  ),
];
