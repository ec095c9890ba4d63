import { type Reader, isRecord } from '@/api/answer';
import { outcomeOf, readDone } from '@/api/outcome';
import { type CampaignAnswer, ResponseCodeType } from './answers.rules';

/** A negative code refuses, also one that comes without a word. */
const unlessRefused =
  (read: Reader<CampaignAnswer>): Reader<CampaignAnswer> =>
  (sent) =>
    Number(outcomeOf(sent).code) < 0 ? undefined : read(sent);

export const readCampaignAnswer = unlessRefused(readDone);

/** For scratch cards and raffle codes. Only "0" is a success: they use "-0" for errors. */
export const readCodeAnswer: Reader<CampaignAnswer> = (sent) => {
  const answer = readDone(sent);
  return answer?.code === ResponseCodeType.SUCCESS ? answer : undefined;
};

/** Of who gives their personal data it isn't read what the code says; an empty record says nothing at all. */
export const readDataAnswer = unlessRefused((sent) =>
  isRecord(sent) && Object.keys(sent).length > 0 ? outcomeOf(sent) : undefined,
);
