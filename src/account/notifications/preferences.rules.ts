/*
 * Defines which preferences exist, their order and their texts. The option values are also field
 * names of `UserExtraInfoState`, so the screen and the save action can use one key for the
 * account's value and the customer's change.
 */
import type { PreferenceTexts } from '@/app/configuration/globalConfig';
import { type PlainTextKey, strings } from '@/ui/texts';
import type { UserExtraInfoState } from '../session/extraInfo.state';

/** The customer's preferences, in the order of the screen. */
export const PreferenceOption = {
  NEWSLETTERS: 'newsletters',
  NOTIFICATIONS: 'notifications',
  ONLY_DIGITAL_TICKET: 'onlyDigitalTicket',
  ACCEPT_ANALYSIS: 'acceptAnalysis',
  ACCEPT_LOCATION: 'acceptLocation',
  ACCEPT_WIFI: 'acceptWifi',
} as const satisfies Readonly<Record<string, keyof UserExtraInfoState>>;
export type PreferenceOption = (typeof PreferenceOption)[keyof typeof PreferenceOption];

/**
 * `Object.values` keeps the order of declaration, so moving an entry above moves its check box.
 */
export const preferenceOptions = Object.values(PreferenceOption);

export type Preferences = Readonly<Record<PreferenceOption, boolean>>;

/**
 * The record must cover each option, so a new preference doesn't compile until it has its texts.
 */
const textKeys: Readonly<
  Record<PreferenceOption, readonly [configuredKey: keyof PreferenceTexts, defaultKey: PlainTextKey]>
> = {
  newsletters: ['newsletter_text', 'notifications.switchNewsletters'],
  notifications: ['push_text', 'notifications.switchNotifications'],
  onlyDigitalTicket: ['ticket_text', 'digitalTicket.textTicketDigital'],
  acceptAnalysis: ['analysis_text', 'notifications.acceptAnalysis'],
  acceptLocation: ['location_text', 'notifications.acceptLocation'],
  acceptWifi: ['wifi_text', 'notifications.acceptWifi'],
};

/** Returns the configured text of a preference, or the app's own. */
export function getPreferenceText(option: PreferenceOption, configuration?: PreferenceTexts | null): string {
  const [configuredKey, defaultKey] = textKeys[option];
  // With `||`, a configured text that is empty falls back to the app's own, just like a missing
  // one; `??` would leave the box without a text.
  return configuration?.[configuredKey] || strings(defaultKey);
}
