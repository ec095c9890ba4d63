import { type Parser, isRecord } from '@/api/parser';
import { outcomeOf, parseDone } from '@/api/outcome';
import { type CampaignAnswer, ResponseCodeType } from './answers.rules';

/** Fails for negative codes, with or without a message. */
const unlessRefused =
  (read: Parser<CampaignAnswer>): Parser<CampaignAnswer> =>
  (received, onDrop) =>
    Number(outcomeOf(received).code) < 0 ? undefined : read(received, onDrop);

export const parseCampaignAnswer = unlessRefused(parseDone);

/** Parses responses about scratch cards and raffle codes. Only "0" is a success: "-0" is an error. */
export const parseCodeAnswer: Parser<CampaignAnswer> = (received, onDrop) => {
  const answer = parseDone(received, onDrop);
  return answer?.code === ResponseCodeType.SUCCESS ? answer : undefined;
};

/** Parses the response to the personal data. Any code that isn't negative is a success; `{}` is a failed response. */
export const parseDataAnswer = unlessRefused((sent) =>
  isRecord(sent) && Object.keys(sent).length > 0 ? outcomeOf(sent) : undefined,
);
