import type { FormError } from '@/ui/forms/formError';
import { collectErrors } from '@/ui/forms/rules/collectErrors';
import { toBackendPhone } from '@/ui/forms/rules/phones';
import { isValidPassword, isValidPasswordCoincidence } from '@/ui/forms/validators';
import { PasswordRecoveryMethodType } from '../pinCode/pinCode.state';
import { type AccessDataState, type CustomerInfo, type Profile, profileForm } from './accessData.state';

/** Returns true if the account's profile is the one that was sent. */
export async function isSameProfile(account: CustomerInfo, sent: Profile): Promise<boolean> {
  const phone = await toBackendPhone(sent.phone, sent.phoneCode);
  return profileForm.isSame(profileForm.fromBackend(account), { ...sent, phone });
}

type Passwords = Pick<AccessDataState, 'password' | 'passwordNew' | 'passwordNewRepeat'>;

/**
 * Returns the errors of the form for a new password, or `null`. Only the method `CURRENT_PASSWORD` requires the current
 * password.
 */
export function formCustomerPasswordManager(
  { password, passwordNew, passwordNewRepeat }: Passwords,
  recoveryMethod: string | undefined,
): FormError[] | null {
  const hasCurrent = recoveryMethod !== PasswordRecoveryMethodType.CURRENT_PASSWORD || password !== '';
  const isLongEnough = isValidPassword(passwordNew);
  const isRepeated = isValidPasswordCoincidence(passwordNew, passwordNewRepeat);
  return collectErrors(
    ['password', hasCurrent, 'error.form.notEmpty'],
    ['passwordNew', isLongEnough, 'login.error.invalidPasswordLength'],
    ['passwordNewRepeat', !isLongEnough || isRepeated, 'register.error.invalidPasswordCoincidence'],
  );
}
