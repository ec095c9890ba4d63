import { RGPDInfoHelper } from './rgpd.rules';

test("switches the partner's coupons on only for the number 1", () => {
  const values = [1, '1', true, 0, undefined];
  expect(values.map((is_active) => RGPDInfoHelper.getCredioraCouponsIsActive({ is_active }))).toEqual([
    true,
    false,
    false,
    false,
    false,
  ]);
});

test.each([undefined, null, {}, { modal_title: '' }, { modal_title: null }])('returns an empty text for %o', (info) => {
  expect(RGPDInfoHelper.getRGPDModalTitle(info)).toBe('');
});
