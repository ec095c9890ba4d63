import type { FormError } from '@/ui/forms/formError';
import { collectErrors } from '@/ui/forms/rules/collectErrors';
import { toBackendPhone } from '@/ui/forms/rules/phones';
import { isValidPassword, isValidPasswordCoincidence } from '@/ui/forms/validators';
import { PasswordRecoveryMethodType } from '../pinCode/pinCode.state';
import {
  type AccessDataState,
  type CustomerInfo,
  type Profile,
  getSavedProfile,
  profileForm,
} from './accessData.state';

/** Returns true if the account's profile contains the changes that were sent. */
export async function hasProfileChanges(account: CustomerInfo, changes: Partial<Profile>): Promise<boolean> {
  const saved = profileForm.fromBackend(account);
  const phone = changes.phone === undefined ? saved.phone : await toBackendPhone(changes.phone, changes.phoneCode);
  return profileForm.isSame(saved, { ...saved, ...changes, phone });
}

/** Returns the saved values of fields that both the customer and another device have changed, or ''. */
export function getProfileConflict(form: AccessDataState): string {
  const { phoneCode: _, ...conflicts } = profileForm.getChanges(getSavedProfile(form), form.loaded);
  return Object.values(conflicts).join(', ');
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
