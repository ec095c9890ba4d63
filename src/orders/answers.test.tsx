import { open, press, testRoads } from '@/api/roads';
import { RouteManager } from '@/app/router/RouteManager';
import { DateHelper } from '@/ui/format/DateHelper';
import { strings } from '@/ui/texts';

testRoads({
  'through the purchases': {
    walk: async () => {
      await open(RouteManager.digitalTicket);
      const lastMonth = DateHelper.getCurrentDatetime().subtract(1, 'month');
      await press(new RegExp(`^${DateHelper.formatDateTime(lastMonth, 'MMMM')}`));
      await press(/^4101-/);
      await press(strings('digitalTicketDetail.repurchase'));
    },
    sends: [
      'GET customer/date_purchases',
      'GET customer/purchases',
      'GET customer/digitalticketdetail/:id',
      'POST customer/reorderticket/:id',
    ],
  },
});
