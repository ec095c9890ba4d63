import type { RootState } from '@/app/store';
import { DateHelper } from '@/ui/format/DateHelper';

/** Format of `lastTimeSustainabilityConsent`. */
export const CONSENT_DATE_FORMAT = 'DD-MM-YYYY';

/** Returns true if it is time to ask the customer again about digital tickets. The backend configures the interval. */
export function isConsentDue({ AppReducer, OnBoardingReducer, UserExtraInfoReducer }: RootState): boolean {
  const interval = Number(AppReducer.onlyDigitalTicketTime);
  if (UserExtraInfoReducer.onlyDigitalTicket || !interval) return false;
  const days = DateHelper.getDaysSince(OnBoardingReducer.lastTimeSustainabilityConsent, CONSENT_DATE_FORMAT);
  return days > interval;
}
