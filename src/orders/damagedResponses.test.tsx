import { act, fireEvent, screen } from '@testing-library/react-native';
import { paperTickets } from '../../sandbox/purchases/paperTickets';
import { setOnItsWay } from '../../sandbox/purchases/purchases';
import { openScene, press, scanCode, testDamagedResponses, typeAndSubmit } from '@/api/testDamagedResponses';
import { RouteManager } from '@/app/router/RouteManager';
import { DateHelper } from '@/ui/format/DateHelper';
import { strings } from '@/ui/texts';

/** Opens the list of purchases, then last month, then a receipt. */
async function openReceipt() {
  await openScene(RouteManager.digitalTicket);
  const lastMonth = DateHelper.getCurrentDatetime().subtract(1, 'month');
  await press(new RegExp(`^${DateHelper.formatDateTime(lastMonth, 'MMMM')}`));
  await press(/^4101-/);
}

testDamagedResponses({
  'opens the purchases': {
    steps: async () => {
      await openReceipt();
      await press(strings('button.seePaperTicket'));
      act(() => RouteManager.pop());
      await press(strings('digitalTicketDetail.repurchase'));
    },
    sends: [
      'GET customer/date_purchases',
      'GET customer/purchases',
      'GET customer/digitalticketdetail/:id',
      'GET customer/digitalticketpaper/:id',
      'POST customer/reorderticket/:id',
    ],
    verifiable: ['POST customer/reorderticket/:id'],
  },
  'adds a paper ticket': {
    steps: async () => {
      await openScene(RouteManager.digitalTicket);
      await press(strings('digitalTicket.buttonName'));
      await press(strings('digitalTicket.modalInfoTicket.button'));
      await scanCode(paperTickets[0]?.code ?? '');
    },
    sends: ['POST customer/addticket'],
    verifiable: ['POST customer/addticket'],
  },
  'requests an invoice': {
    steps: async () => {
      const twoDaysAgo = DateHelper.getCurrentDatetime().subtract(2, 'day').format('YYYY-MM-DD');
      await openScene(RouteManager.requestInvoiceGroup, { online: 0, purchaseId: '4101-0041000', day: twoDaysAgo });
      await typeAndSubmit(strings('placeholder.dni'), 'B35000009');
    },
    sends: ['POST invoice'],
    verifiable: ['POST invoice'],
  },
  'rates a purchase': {
    steps: async () => {
      await openReceipt();
      await press(strings('button.ratePurchase'));
      await press('4 of 5', 'radio');
      for (const name of ['button.next', 'button.next', 'button.send'] as const) await press(strings(name));
      await press(strings('button.finish'));
      await press(strings('button.purchaseRated'));
    },
    sends: [
      'GET customer/digitalticketrating/:id',
      'POST customer/digitalticketrating/:id',
      'GET customer/digitalticketratingresults/:id',
    ],
    verifiable: ['POST customer/digitalticketrating/:id'],
  },
  'cancels an order and buys it again': {
    steps: async () => {
      await openScene(RouteManager.orders);
      await press(/^See, 100007002/);
      await press(strings('button.cancelOrder'));
      await press(strings('button.tryCart'));
    },
    sends: [
      'GET customer/ordersList',
      'GET customer/orders/:id',
      'GET wallet/order/info/:id',
      'POST customer/cancelorder/:id',
      'POST customer/reorder/:id',
    ],
    verifiable: ['POST customer/reorder/:id', 'POST customer/cancelorder/:id'],
  },
  'tracks a delivery, and rates another': {
    steps: async () => {
      setOnItsWay('order', true);
      await openScene(RouteManager.mapsTrackingDelivery);
      act(() => RouteManager.pop());
      await openScene(RouteManager.ratingGroupRatingHomeService, { purchase: { id: '100007002', isTicket: false } });
      for (const stars of screen.queryAllByRole('radio', { name: '4 of 5' })) fireEvent.press(stars);
      await press(strings('button.send'));
    },
    sends: [
      'GET customer/shippingtracking/delivering',
      'GET customer/shippingtracking/:id',
      'GET customer/shippingrating/:id/:id',
      'POST customer/shippingrating/:id/:id',
      'GET customer/shippingratingresults/:id/:id',
    ],
    verifiable: ['POST customer/shippingrating/:id/:id'],
  },
});
