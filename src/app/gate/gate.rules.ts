import { settings } from '@/platform/settings';

export type GateState =
  | 'LOADING'
  | 'GLOBAL_CONFIG'
  | 'ONBOARDING'
  | 'BLOCK'
  | 'UPDATE'
  | 'WITHOUT_INTERNET'
  | 'CONTINUE';

type GateInput = {
  apiVersion?: number | string;
  /** True until the gate has fetched the configuration. */
  isConfigPending: boolean;
  showInitialOnboarding: boolean;
  onboardingPages: number;
};

/** Returns `NaN` unless the version is a whole number, as a number or a string. */
const parseWholeNumber = (version: number | string | undefined) => {
  const text = String(version ?? '').trim();
  return /^\d+$/.test(text) ? Number(text) : Number.NaN;
};

/** Returns the next state of the gate after the API version has been fetched. */
export function getNextGateState({
  apiVersion,
  isConfigPending,
  showInitialOnboarding,
  onboardingPages,
}: GateInput): GateState {
  // During maintenance, the backend sends no version, or 0.
  if (!apiVersion || parseWholeNumber(apiVersion) === 0) return 'BLOCK';
  if (parseWholeNumber(apiVersion) !== parseWholeNumber(settings.API_VERSION)) return 'UPDATE';
  if (isConfigPending) return 'GLOBAL_CONFIG';
  return showInitialOnboarding && onboardingPages > 0 ? 'ONBOARDING' : 'CONTINUE';
}
