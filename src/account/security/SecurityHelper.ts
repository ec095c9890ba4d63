import { strings } from '@/ui/texts';
import type { SecurityTexts } from './security.state';

type Texts = SecurityTexts | null;

/** Texts of the switches in the security settings: the configured ones, or the app's. Messages have no default. */
export const SecurityHelper = {
  getLabelRememberActiveSession: (texts: Texts) =>
    texts?.label_remember_active_session || strings('label.recordToDevice'),
  getLabelFingerPrintActive: (texts: Texts) =>
    texts?.label_finger_print_active || strings('label.enableFingerprintAccess'),
  getLabelTwoStepVerification: (texts: Texts) =>
    texts?.label_two_step_verification || strings('label.twoStepVerification'),
  getMessageRememberActiveSession: (texts: Texts) => texts?.message_remember_active_session ?? '',
  getMessageFingerPrintActive: (texts: Texts) => texts?.message_finger_print_active ?? '',
  getMessageTwoStepVerification: (texts: Texts) => texts?.message_two_step_verification ?? '',
};
