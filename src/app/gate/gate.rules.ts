import { settings } from '@/platform/settings';

export type GateState =
  | 'LOADING'
  | 'GLOBAL_CONFIG'
  | 'ONBOARDING'
  | 'BLOCK'
  | 'UPDATE'
  | 'WITHOUT_INTERNET'
  | 'CONTINUE';

type Seen = {
  apiVersion?: number | string;
  /** No configuration has been applied since the gate opened. */
  isConfigPending: boolean;
  showInitialOnboarding: boolean;
  onboardingPages: number;
};

/** "12" and 12 are the same version; what isn't a whole number is none. */
const wholeNumber = (version: number | string | undefined) => {
  const text = String(version ?? '').trim();
  return /^\d+$/.test(text) ? Number(text) : Number.NaN;
};

/** What the gate shows next, once the backend has told its version. */
export function nextView({ apiVersion, isConfigPending, showInitialOnboarding, onboardingPages }: Seen): GateState {
  // A backend without a version is closed for maintenance.
  if (!apiVersion || wholeNumber(apiVersion) === 0) return 'BLOCK';
  if (wholeNumber(apiVersion) !== wholeNumber(settings.API_VERSION)) return 'UPDATE';
  if (isConfigPending) return 'GLOBAL_CONFIG';
  return showInitialOnboarding && onboardingPages > 0 ? 'ONBOARDING' : 'CONTINUE';
}
