import type { AppThunk } from '@/app/store';
import { clearDataBeacons } from '@/instore/presence/beacons.state';

/** Reads "DD/MM/YYYY HH:mm:ss". */
function timeOf(text: string): number {
  const [day = 0, month = 0, year = 0, hours, minutes, seconds] = text.split(/\D/).map(Number);
  return new Date(year, month - 1, day, hours, minutes, seconds).getTime();
}

/**
 * Ends the customer's presence in a shop in time, also when the app was started again meanwhile. What was to end an earlier
 * one finds then that there is time left.
 */
export const calculateDiffTimeUserLocalizated = (): AppThunk => (dispatch, getState) => {
  const { dateEndUserLocalizated: end } = getState().BeaconsReducer;
  const left = end ? timeOf(end) - Date.now() : 0;
  if (left > 0) setTimeout(() => dispatch(calculateDiffTimeUserLocalizated()), left);
  else dispatch(clearDataBeacons());
};
