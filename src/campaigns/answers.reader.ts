import { type Reader, record } from '@/api/answer';
import { outcomeOf, readDone } from '@/api/outcome';
import type { CampaignAnswer } from './answers.rules';

/** A negative code refuses, also one that comes without a word. */
const unlessRefused =
  (read: Reader<CampaignAnswer>): Reader<CampaignAnswer> =>
  (sent) =>
    Number(outcomeOf(sent).code) < 0 ? undefined : read(sent);

export const readCampaignAnswer = unlessRefused(readDone);

/** Nothing has to be said to who gives their personal data. */
export const readDataAnswer = unlessRefused(record<CampaignAnswer>());
