/*
 * Checks `isPopupDue` with a table: each row holds the current check, the previous one and the
 * expected answer.
 */
import { isPopupDue } from './popupLogin.rules';
import type { PopupCheck } from './popupLogin.state';

const WEEK = 604_800;
const login = (timeLogin: number, version: PopupCheck['version'] = '1') => ({ username: 'ana', timeLogin, version });

// An age of exactly 604800 seconds isn't enough, one second more is. Versions 10 and 9 show the
// numeric comparison: as strings, '10' would be lower.
test.each([
  ['appears at the first login', login(1000), undefined, true],
  ["doesn't appear again before it expires", login(1000 + WEEK), login(1000), false],
  ['appears again after that', login(1001 + WEEK), login(1000), true],
  ['appears if its version is newer', login(1001, '10'), login(1000, '9'), true],
  ["doesn't appear if its version is older", login(1001, 2), login(1000, '10'), false],
  ["doesn't appear without a version", login(1001, ''), login(1000), false],
])('the popup %s', (_, now, last, isDue) => {
  expect(isPopupDue(now, last, WEEK)).toBe(isDue);
});
