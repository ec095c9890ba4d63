import { type Parser, isRecord } from '@/api/parser';
import { statusBodyOf, parseSuccess } from '@/api/statusBody';
import { type CampaignResponse, ResponseCodeType } from './responses.rules';

/** Makes a parser reject responses with a negative code. */
const rejectNegativeCodes =
  (parse: Parser<CampaignResponse>): Parser<CampaignResponse> =>
  (received, onDrop) =>
    Number(statusBodyOf(received).code) < 0 ? undefined : parse(received, onDrop);

export const parseCampaignResponse = rejectNegativeCodes(parseSuccess);

/**
 * Parses the response after a card was scratched or a code was registered for the raffle. Only "0" is a success: "-0"
 * is an error.
 */
export const parseCodeResponse: Parser<CampaignResponse> = (received, onDrop) => {
  const response = parseSuccess(received, onDrop);
  return response?.code === ResponseCodeType.SUCCESS ? response : undefined;
};

/** Parses the response to the personal data. Any code that isn't negative is a success; `{}` is a failed response. */
export const parsePersonalDataResponse = rejectNegativeCodes((received) =>
  isRecord(received) && Object.keys(received).length > 0 ? statusBodyOf(received) : undefined,
);
