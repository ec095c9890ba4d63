import type { RootState } from '@/app/store';
import { DateHelper } from '@/ui/format/DateHelper';

export const CONSENT_DATE = 'DD-MM-YYYY';

/** Whether customers who still get paper tickets are asked again to do without: some days after their last answer. */
export function isConsentDue({ AppReducer, OnBoardingReducer, UserExtraInfoReducer }: RootState): boolean {
  if (UserExtraInfoReducer.onlyDigitalTicket || !AppReducer.onlyDigitalTicketTime) return false;
  const days = DateHelper.getDaysSince(OnBoardingReducer.lastTimeSustainabilityConsent, CONSENT_DATE);
  return days > Number(AppReducer.onlyDigitalTicketTime);
}
