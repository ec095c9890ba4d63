import { open, testRoads, type } from '@/api/roads';
import { RouteManager } from '@/app/router/RouteManager';
import { strings } from '@/ui/texts';

testRoads({
  'to another postal code': {
    walk: async () => {
      await open(RouteManager.postalCode);
      await type(strings('placeholder.postalCode'), '35100');
    },
    sends: ['GET config/deliveryzone', 'POST customer/deliveryzone'],
  },
});
