/*
 * Describes checkout flows for testDamagedResponses: changes of the postal code, time slots,
 * orders, wallet payments and saved cards. In each entry, steps works the screens through their
 * texts and roles, and sends names the requests that belong to the flow. The lists verifiable and
 * unverifiable pick out requests that change something on the backend. The steps of a flow build
 * on each other, so their order matters.
 */
import { act } from '@testing-library/react-native';
import { saveCard } from '../../sandbox/checkout/cards';
import { openScene, press, testDamagedResponses, typeAndSubmit } from '@/api/testDamagedResponses';
import { RouteManager } from '@/app/router/RouteManager';
import { strings } from '@/ui/texts';

const typePostalCode = async (postalCode: string) => {
  await openScene(RouteManager.postalCode);
  await typeAndSubmit(strings('placeholder.postalCode'), postalCode);
};

testDamagedResponses({
  'changes the postal code': {
    steps: () => typePostalCode('35100'),
    sends: ['GET config/deliveryzone', 'POST customer/deliveryzone'],
    verifiable: ['POST customer/deliveryzone'],
  },
  'moves to another island': {
    // 38201 is in the province of Santa Cruz de Tenerife, while 35100 above is in that of Las
    // Palmas.
    steps: () => typePostalCode('38201'),
    sends: ['GET customer/cart/modifications', 'GET customer/extrainfo'],
  },
  'changes to Corrivela': {
    steps: async () => {
      await openScene(RouteManager.menuCategories);
      await press(strings('title.corrivela'));
    },
    sends: ['GET corrivela/check/:id', 'PUT customer/extrainfo'],
    verifiable: ['PUT customer/extrainfo'],
  },
  'reserves and cancels a time slot': {
    steps: async () => {
      await openScene(RouteManager.scheduleReservation);
      // Picks a day, with a label such as "07 M", then a slot, such as "10:00 - 12:00". The
      // patterns match whichever days and times are on offer.
      await press(/^\d\d [A-Z]/, 'radio');
      await press(/^\d\d:\d\d - /, 'radio');
      await press(/^Book schedules/);
      await press(strings('button.bookNewSchedule'));
      // Leaves the scene and opens it again, now with a booked slot, which the renewal needs.
      act(() => RouteManager.pop());
      await openScene(RouteManager.scheduleReservation);
      await press(strings('button.renewNow'));
      // The notice may have closed itself already.
      if (RouteManager.currentScene() === RouteManager.lightBoxScheduleReservationInfo) act(() => RouteManager.pop());
      // Needs the reservation scene in front. That is why the notice is popped only while it is
      // the current scene: otherwise the pop would close the reservation scene itself.
      await press(strings('button.cancel'));
    },
    sends: [
      'GET timeslots',
      'GET timeslots/book',
      'GET points',
      'GET taquillas',
      'POST timeslots/book',
      'PUT timeslots/renew',
      'POST timeslots/release',
    ],
    verifiable: ['POST timeslots/book', 'PUT timeslots/renew', 'POST timeslots/release'],
  },
  'places an order': {
    steps: async () => {
      await openScene(RouteManager.cart);
      await press(strings('button.makeAnOrder'));
      // Opens the choice of a locker and backs out of it. The next radio button then switches to
      // home delivery, so the order goes to an address.
      await press(/^Consigna/, 'radio');
      await press(strings('placeholder.selectTaquilla'));
      await press(strings('button.cancel'), 'link');
      await press(/^Envío a casa/, 'radio');
      await press(/Perojo/, 'radio');
      await press(/^\d\d [A-Z]/, 'radio');
      await press(/^\d\d:\d\d - /, 'radio');
      await press(strings('button.continue'));
      await typeAndSubmit(strings('placeholder.card'), '4111111111111111');
      // Typed as digits only: 12 and 40 for December 2040.
      await typeAndSubmit(strings('placeholder.cardExpireDate'), '1240');
      await typeAndSubmit(strings('placeholder.cardCVV'), '123');
      await press(strings('button.continue'));
      await typeAndSubmit('Cupón de la tarjeta Crediora', 'CREDIORA3');
      await press(strings('button.continue'));
    },
    sends: [
      'GET taquillas',
      'GET cart/shipping',
      'GET cart/dontforget',
      'GET customer/cards',
      'GET customer/ordersList',
      'GET wallet/checkout/info',
      'GET wallet/checkout/restricted',
      'POST cart/shipping',
      'POST cart/payment',
      'POST cart/credioracoupon',
      'POST cart/order',
    ],
    verifiable: ['POST cart/credioracoupon', 'POST cart/order'],
    unverifiable: ['POST cart/shipping', 'POST cart/payment'],
  },
  'pays with wallet cards': {
    steps: async () => {
      await openScene(RouteManager.myAccountWalletAssignCardList);
      // Applies an amount of 1 first, because there is no applied balance to modify or remove
      // before that.
      await press(strings('button.applyCardAmount'));
      await typeAndSubmit(strings('wallet.amount'), '1');
      await press(strings('button.applyCardBalance'));
      await press(strings('button.modifyAppliedBalance'));
      await press(strings('wallet.removeCard'));
      await openScene(RouteManager.listGifCar);
      await press(/0018/);
      await typeAndSubmit(strings('checkoutListGiftCard.placeholder'), '1');
      await press(strings('button.accept'));
    },
    sends: ['POST wallet/checkout/apply', 'POST wallet/checkout/remove', 'POST giftcard/use'],
    verifiable: ['POST wallet/checkout', 'POST giftcard/use'],
  },
  'changes the saved cards': {
    steps: async () => {
      // Puts a card into the sandbox before the scene opens, so that the list has one to remove.
      saveCard({ id: '1000' }, '4111111111111111');
      await openScene(RouteManager.paymentData);
      await press(/^Remove /, 'link');
    },
    sends: ['GET customer/cards', 'GET customer/savecardframe', 'DELETE customer/cards/:id'],
    verifiable: ['DELETE customer/cards/:id'],
  },
});
