import { act } from '@testing-library/react-native';
import { open, press, testRoads, type } from '@/api/roads';
import { RouteManager } from '@/app/router/RouteManager';
import { strings } from '@/ui/texts';

const typePostalCode = async (postalCode: string) => {
  await open(RouteManager.postalCode);
  await type(strings('placeholder.postalCode'), postalCode);
};

testRoads({
  'to another postal code': {
    walk: () => typePostalCode('35100'),
    sends: ['GET config/deliveryzone', 'POST customer/deliveryzone'],
    findsOut: ['POST customer/deliveryzone'],
  },
  'to another island': {
    walk: () => typePostalCode('38201'),
    sends: ['GET customer/cart/modifications', 'GET customer/extrainfo'],
  },
  'into the restricted delivery mode': {
    walk: async () => {
      await open(RouteManager.menuCategories);
      await press(strings('title.corrivela'));
    },
    sends: ['GET corrivela/check/:id', 'PUT customer/extrainfo'],
    findsOut: ['PUT customer/extrainfo'],
  },
  'to an hour that is held, and let go': {
    walk: async () => {
      await open(RouteManager.scheduleReservation);
      await press(/^\d\d [A-Z]/, 'radio');
      await press(/^\d\d:\d\d - /, 'radio');
      await press(/^Book schedules/);
      await press(strings('button.bookNewSchedule'));
      act(() => RouteManager.pop());
      await open(RouteManager.scheduleReservation);
      await press(strings('button.renewNow'));
      // The notice goes by itself, in time.
      if (RouteManager.currentScene() === RouteManager.lightBoxScheduleReservationInfo) act(() => RouteManager.pop());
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
    findsOut: ['POST timeslots/book', 'PUT timeslots/renew', 'POST timeslots/release'],
  },
  'to an order that is made': {
    walk: async () => {
      await open(RouteManager.cart);
      await press(strings('button.makeAnOrder'));
      await press(/Perojo/, 'radio');
      await press(/^\d\d [A-Z]/, 'radio');
      await press(/^\d\d:\d\d - /, 'radio');
      await press(strings('button.continue'));
      await type(strings('placeholder.card'), '4111111111111111');
      await type(strings('placeholder.cardExpireDate'), '1240');
      await type(strings('placeholder.cardCVV'), '123');
      await press(strings('button.continue'));
      await press(strings('button.continue'));
    },
    sends: [
      'GET cart/shipping',
      'GET cart/dontforget',
      'GET customer/cards',
      'GET customer/ordersList',
      'POST cart/shipping',
      'POST cart/payment',
      'POST cart/order',
    ],
    findsOut: ['POST cart/order'],
    believes: ['POST cart/shipping', 'POST cart/payment'],
  },
  'to a page that saves a card': {
    walk: () => open(RouteManager.paymentData),
    sends: ['GET customer/cards', 'GET customer/savecardframe'],
  },
});
