import { RGPDInfoHelper } from './rgpd.rules';

test('the coupons of the partner card are on for the number 1 only', () => {
  const values = [1, '1', true, 0, undefined];
  expect(values.map((is_active) => RGPDInfoHelper.getCredioraCouponsIsActive({ is_active }))).toEqual([
    true,
    false,
    false,
    false,
    false,
  ]);
});

test.each([undefined, null, {}, { modal_title: '' }, { modal_title: null }])('%o has an empty text', (info) => {
  expect(RGPDInfoHelper.getRGPDModalTitle(info)).toBe('');
});
