import type { StatusBody } from '@/api/statusBody';

export type CampaignResponse = Pick<StatusBody, 'code' | 'message'>;

/** Response codes for raffle codes and scratch cards. */
export const ResponseCodeType = {
  /** The raffle needs the customer's personal data first. */
  NOT_IN_RGPD: '-9',
  CODE_NOT_EXISTS: '-1',
  SUCCESS: '0',
} as const;

/** Creates the error that a slice stores after a failed request. */
export const createRequestFailure = (error: unknown) =>
  ({ type: 'REQUEST_ERROR', error, message: 'There was an error on request' }) as const;

export type RequestFailure = ReturnType<typeof createRequestFailure>;
