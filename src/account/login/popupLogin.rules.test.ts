import { isPopupDue } from './popupLogin.rules';
import type { PopupLogin } from './popupLogin.state';

const WEEK = 604_800;
const visit = (timeLogin: number, version: PopupLogin['version'] = '1') => ({ username: 'ana', timeLogin, version });

test.each([
  ['at the first visit', visit(1000), undefined, true],
  ['not again within the time', visit(1000 + WEEK), visit(1000), false],
  ['once the time is over', visit(1001 + WEEK), visit(1000), true],
  ['with a newer version', visit(1001, '10'), visit(1000, '9'), true],
  ['not with an older one', visit(1001, 2), visit(1000, '10'), false],
  ['not when the version is gone', visit(1001, ''), visit(1000), false],
])('the popup shows %s', (_, now, last, isDue) => {
  expect(isPopupDue(now, last, WEEK)).toBe(isDue);
});
