import type { FormError } from '@/ui/forms/formError';
import { errorsOf } from '@/ui/forms/rules/errorsOf';
import { nationalPhone } from '@/ui/forms/rules/phones';
import { isValidPassword, isValidPasswordCoincidence } from '@/ui/forms/validators';
import { PasswordRecoveryMethodType } from '../pinCode/pinCode.state';
import { type AccessDataState, type CustomerInfo, type Profile, profileForm } from './accessData.state';

/** Whether the backend holds a profile as it was sent. */
export async function isSameProfile(held: CustomerInfo, sent: Profile): Promise<boolean> {
  const phone = await nationalPhone(sent.phone, sent.phoneCode);
  return profileForm.isSame(profileForm.filledWith(held), { ...sent, phone });
}

type Passwords = Pick<AccessDataState, 'password' | 'passwordNew' | 'passwordNewRepeat'>;

/** What is wrong with a change of password. The current one counts only where it allows the change. */
export function formCustomerPasswordManager(
  { password, passwordNew, passwordNewRepeat }: Passwords,
  recoveryMethod: string | undefined,
): FormError[] | null {
  const isAllowed = recoveryMethod !== PasswordRecoveryMethodType.CURRENT_PASSWORD || password !== '';
  const isLongEnough = isValidPassword(passwordNew);
  const isRepeated = isValidPasswordCoincidence(passwordNew, passwordNewRepeat);
  return errorsOf(
    ['password', isAllowed, 'error.form.notEmpty'],
    ['passwordNew', isLongEnough, 'login.error.invalidPasswordLength'],
    ['passwordNewRepeat', !isLongEnough || isRepeated, 'register.error.invalidPasswordCoincidence'],
  );
}
