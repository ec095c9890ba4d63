import { isPopupDue } from './popupLogin.rules';
import type { PopupLogin } from './popupLogin.state';

const WEEK = 604_800;
const visit = (timeLogin: number, version: PopupLogin['version'] = '1') => ({ username: 'ana', timeLogin, version });

test.each([
  ['appears at the first visit', visit(1000), undefined, true],
  ["doesn't appear again before it expires", visit(1000 + WEEK), visit(1000), false],
  ['appears again after that', visit(1001 + WEEK), visit(1000), true],
  ['appears if its version is newer', visit(1001, '10'), visit(1000, '9'), true],
  ["doesn't appear if its version is older", visit(1001, 2), visit(1000, '10'), false],
  ["doesn't appear without a version", visit(1001, ''), visit(1000), false],
])('the popup %s', (_, now, last, isDue) => {
  expect(isPopupDue(now, last, WEEK)).toBe(isDue);
});
