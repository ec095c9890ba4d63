/*
 * Checks the order and uniqueness of recent scans: of three scans, the third repeats id '1', so
 * two products remain and the newer name leads.
 */
import { ScanReducer, getScanSuccess } from './scan.state';

test('moves a product that is scanned again to the front, with its current data', () => {
  const scans = [
    { product_id: '1', sku: 'A', name: 'Milk' },
    { product_id: '2', sku: 'B', name: 'Bread' },
    { product_id: '1', sku: 'A', name: 'Whole milk' },
  ];
  const state = scans.map((product) => getScanSuccess(product)).reduce(ScanReducer.reducer, ScanReducer.initial);
  expect(state.scanRecentData.map(({ name }) => name)).toEqual(['Whole milk', 'Bread']);
});
