import type { Outcome } from '@/api/onResponse';

/** What a request of the campaign answers. */
export type CampaignAnswer = Pick<Outcome, 'code' | 'message'>;

/** How the campaign's slices keep a failed request. */
export const requestFailure = (error: unknown) =>
  ({ type: 'REQUEST_ERROR', error, message: 'There was an error on request' }) as const;

export type RequestFailure = ReturnType<typeof requestFailure>;
