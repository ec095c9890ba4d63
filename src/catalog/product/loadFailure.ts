import type { PlainTextKey } from '@/ui/texts';

/** Why a page has nothing to show: no answer came, or the backend gave none that helps. */
export type LoadFailure = 'lost' | 'refused';

/** What the page says; the backend's own words, if there are any, stand in a dialog. */
export const failureText = {
  lost: 'error.networkError',
  refused: 'error.server400',
} as const satisfies Record<LoadFailure, PlainTextKey>;
