import { open, press, testRoads, type } from '@/api/roads';
import { RouteManager } from '@/app/router/RouteManager';
import { strings } from '@/ui/texts';

testRoads({
  'through the profile': {
    walk: async () => {
      await open(RouteManager.accessData);
      await press(strings('button.save'));
    },
    sends: ['GET customer/info', 'PUT customer/info'],
  },
  'through the addresses': {
    walk: async () => {
      await open(RouteManager.addresses);
      await press(/^Modify, /);
      await press(strings('button.save'));
      await press(/^Remove, /);
    },
    sends: ['GET customer/addresses', 'PUT customer/addresses', 'DELETE customer/addresses/:id'],
    findsOut: ['PUT customer/addresses'],
  },
  'into the account': {
    isGuest: true,
    walk: async () => {
      await open(RouteManager.authScene);
      await type(strings('placeholder.email'), 'ana@example.com');
      await type(strings('placeholder.password'), 'velmarket');
    },
    sends: ['POST customer/check', 'POST customer/login'],
    believes: ['POST customer/check', 'POST customer/login'],
  },
});
