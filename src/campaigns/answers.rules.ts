import type { Outcome } from '@/api/outcome';

/** What a request of the campaign answers. */
export type CampaignAnswer = Pick<Outcome, 'code' | 'message'>;

/** What the backend says about a code, or about a card. */
export const ResponseCodeType = {
  /** The raffle needs the customer's personal data first. */
  NOT_IN_RGPD: '-9',
  CODE_NOT_EXISTS: '-1',
  SUCCESS: '0',
} as const;

/** How the campaign's slices keep a failed request. */
export const requestFailure = (error: unknown) =>
  ({ type: 'REQUEST_ERROR', error, message: 'There was an error on request' }) as const;

export type RequestFailure = ReturnType<typeof requestFailure>;
