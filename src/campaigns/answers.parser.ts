import { type Parser, isRecord } from '@/api/parser';
import { statusBodyOf, parseSuccess } from '@/api/statusBody';
import { type CampaignAnswer, ResponseCodeType } from './answers.rules';

/** Fails for negative codes, with or without a message. */
const unlessRefused =
  (read: Parser<CampaignAnswer>): Parser<CampaignAnswer> =>
  (received, onDrop) =>
    Number(statusBodyOf(received).code) < 0 ? undefined : read(received, onDrop);

export const parseCampaignAnswer = unlessRefused(parseSuccess);

/** Parses responses about scratch cards and raffle codes. Only "0" is a success: "-0" is an error. */
export const parseCodeAnswer: Parser<CampaignAnswer> = (received, onDrop) => {
  const answer = parseSuccess(received, onDrop);
  return answer?.code === ResponseCodeType.SUCCESS ? answer : undefined;
};

/** Parses the response to the personal data. Any code that isn't negative is a success; `{}` is a failed response. */
export const parseDataAnswer = unlessRefused((sent) =>
  isRecord(sent) && Object.keys(sent).length > 0 ? statusBodyOf(sent) : undefined,
);
