import { type Parser, isRecord } from '@/api/parser';
import { outcomeOf, parseDone } from '@/api/outcome';
import { type CampaignAnswer, ResponseCodeType } from './answers.rules';

/** A negative code refuses, also one that comes without a word. */
const unlessRefused =
  (read: Parser<CampaignAnswer>): Parser<CampaignAnswer> =>
  (sent) =>
    Number(outcomeOf(sent).code) < 0 ? undefined : read(sent);

export const parseCampaignAnswer = unlessRefused(parseDone);

/** For scratch cards and raffle codes. Only "0" is a success: they use "-0" for errors. */
export const parseCodeAnswer: Parser<CampaignAnswer> = (sent) => {
  const answer = parseDone(sent);
  return answer?.code === ResponseCodeType.SUCCESS ? answer : undefined;
};

/** Of who gives their personal data it isn't read what the code says; an empty record says nothing at all. */
export const parseDataAnswer = unlessRefused((sent) =>
  isRecord(sent) && Object.keys(sent).length > 0 ? outcomeOf(sent) : undefined,
);
