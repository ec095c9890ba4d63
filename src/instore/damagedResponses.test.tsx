import { articles } from '../../sandbox/catalog/articles';
import { getBarcode } from '../../sandbox/catalog/barcodes';
import { openScene, press, scanCode, testDamagedResponses } from '@/api/testDamagedResponses';
import { RouteManager } from '@/app/router/RouteManager';
import { strings } from '@/ui/texts';

const [article] = articles;

jest.mock('@/platform/wifi', () => ({
  wifi: {
    getWifiPermission: async () => true,
    getWifiEnabled: async () => true,
    getWifiSSID: async () => 'Velmarket Clientes',
  },
}));

testDamagedResponses({
  "takes a number for a shop's counter": {
    steps: async () => {
      await openScene(RouteManager.shopHome);
      await openScene(RouteManager.vemoTurn);
      await press(/^Take turn, Fish/);
      await press(strings('vemoTurn.button'));
    },
    sends: ['GET vemoturns', 'POST vemoturn'],
    verifiable: ['POST vemoturn'],
  },
  'books an entry to a shop': {
    steps: async () => {
      await openScene(RouteManager.fastPassAffluence);
      await openScene(RouteManager.fastPassReservation);
      await press('2', 'radio');
      await press('9:00 - 10:00', 'radio');
      await press(strings('scheduleReservation.reservation'));
      await openScene(RouteManager.drawer, { type: 'reset' });
      await openScene(RouteManager.fastPassQR);
      await press(strings('button.cancel'));
    },
    sends: [
      'GET fastpass/affluence/:id',
      'GET fastpass/timeslots/:id',
      'GET fastpass/book',
      'POST fastpass/book',
      'DELETE fastpass/book',
    ],
    verifiable: ['POST fastpass/book'],
  },
  'opens a shop, scans a product and uses the Wi-Fi': {
    steps: async () => {
      await openScene(RouteManager.shop);
      await press(strings('button.search'));
      await press(/^See more information/, 'link');
      await openScene(RouteManager.scan, { isProduct: true });
      if (article) await scanCode(getBarcode(article));
      await openScene(RouteManager.wifi);
      await press(strings('button.accept'));
    },
    sends: ['GET shops', 'GET catalog/ean/:id', 'GET wifi/url'],
  },
});
