import {
  isValidCardAmount,
  isValidCardNumber,
  isValidCardPassword,
  isValidPassword,
  isValidString,
} from '../validators';
import { type FieldValue, errorsOf, textOf, trimmed } from './errorsOf';

type WalletCard = { cardNumber?: FieldValue; password?: FieldValue; pinRequired?: boolean };
type PartnerLogin = { cardNumber?: FieldValue; username?: FieldValue; password?: FieldValue };

export const formAddWalletCard = ({ cardNumber, password, pinRequired }: WalletCard) =>
  errorsOf(
    ['cardNumber', isValidCardNumber(textOf(cardNumber), 13), 'error.form.invalidCard'],
    ['password', !pinRequired || isValidCardPassword(textOf(password)), 'error.form.invalidPin'],
  );

export const formGiftCard = ({ cardNumber }: { cardNumber?: FieldValue }) => {
  const digits = textOf(cardNumber).replaceAll(' ', '');
  return errorsOf(['cardNumber', /^[0-9]{13}$/.test(digits), 'error.form.invalidGiftCard']);
};

export const formWalletApplyAmount = ({ cardAmountToApply }: { cardAmountToApply?: FieldValue }) =>
  errorsOf(['cardAmountToApply', isValidCardAmount(textOf(cardAmountToApply)), 'wallet.error.amount']);

export const formLoginVemoBP = ({ cardNumber, username, password }: PartnerLogin) =>
  errorsOf(
    ['cardNumber', isValidCardNumber(trimmed(cardNumber), 0), 'vemoBP.error.invalidCardNumber'],
    ['username', isValidString(trimmed(username)), 'login.error.invalidEmailFormat'],
    ['password', isValidPassword(textOf(password)), 'login.error.invalidPasswordLength'],
  );

export const formAddCoupon = ({ couponNumber }: { couponNumber?: FieldValue }) =>
  errorsOf(['couponNumber', isValidString(textOf(couponNumber)), 'anniversary.error.ErrorAnniversaryRascaCode']);
