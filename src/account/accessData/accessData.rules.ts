import type { FormError } from '@/ui/forms/formError';
import { errorsOf } from '@/ui/forms/rules/errorsOf';
import { isValidPassword, isValidPasswordCoincidence } from '@/ui/forms/validators';
import { PasswordRecoveryMethodType } from '../pinCode/pinCode.state';
import type { AccessDataState } from './accessData.state';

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
