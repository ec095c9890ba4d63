import type { PopupCheck } from './popupLogin.state';

type Version = PopupCheck['version'];

const isNumeric = (version: Version) => version !== '' && !Number.isNaN(Number(version));

/** Returns true if `version` is higher than `seen`. Compares them as numbers if both are, otherwise as strings. */
export const isNewerVersion = (version: Version, seen: Version): boolean =>
  isNumeric(version) && isNumeric(seen) ? Number(version) > Number(seen) : String(version) > String(seen);

/**
 * Returns true if the popup is due for a customer: at the first check, for a new version, or if the previous check,
 * `last`, was more than `expiration` seconds ago.
 */
export const isPopupDue = (now: PopupCheck, last: PopupCheck | undefined, expiration: number): boolean =>
  last === undefined || isNewerVersion(now.version, last.version) || now.timeLogin > last.timeLogin + expiration;
