import type { AppThunk } from '@/app/store';
import { clearDataBeacons } from '@/instore/presence/beacons.state';

/** Parses "DD/MM/YYYY HH:mm:ss" to a timestamp. */
function parseExpiryTime(text: string): number {
  const [day = 0, month = 0, year = 0, hours, minutes, seconds] = text.split(/\D/).map(Number);
  return new Date(year, month - 1, day, hours, minutes, seconds).getTime();
}

/**
 * Ends the customer's presence in the shop if its time is over. Otherwise starts a timer for the remaining time. Timers
 * are lost when the app closes, so the app also calls this function when it starts.
 */
export const calculateDiffTimeUserLocalizated = (): AppThunk => (dispatch, getState) => {
  const { dateEndUserLocalizated: end } = getState().BeaconsReducer;
  const left = end ? parseExpiryTime(end) - Date.now() : 0;
  if (left > 0) setTimeout(() => dispatch(calculateDiffTimeUserLocalizated()), left);
  else dispatch(clearDataBeacons());
};
