import type { PopupLogin } from './popupLogin.state';

type Version = PopupLogin['version'];

const isNumber = (version: Version) => version !== '' && !Number.isNaN(Number(version));

/** Numbers compare by value, also when they come as texts; other texts by their characters. None is the lowest. */
export const isNewer = (version: Version, seen: Version): boolean =>
  isNumber(version) && isNumber(seen) ? Number(version) > Number(seen) : String(version) > String(seen);

/** Whether the popup is due for a customer who was last here at the time of `last`. */
export const isPopupDue = (now: PopupLogin, last: PopupLogin | undefined, expiration: number): boolean =>
  last === undefined || isNewer(now.version, last.version) || now.timeLogin > last.timeLogin + expiration;
