import { type Reader, record } from '@/api/answer';
import type { CampaignAnswer } from './answers.rules';

/** A negative code refuses, also one that comes without a word. */
export const readCampaignAnswer: Reader<CampaignAnswer> = (sent) => {
  const answer = record<CampaignAnswer>()(sent);
  return Number(answer?.code) < 0 ? undefined : answer;
};
