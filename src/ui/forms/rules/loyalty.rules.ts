import {
  isValidCardAmount,
  isValidCardNumber,
  isValidCardPassword,
  isValidPassword,
  isValidString,
} from '../validators';
import { type FieldValue, collectErrors, toText, toTrimmedText } from './collectErrors';

type WalletCardFields = { cardNumber?: FieldValue; password?: FieldValue; pinRequired?: boolean };
type PartnerLogin = { cardNumber?: FieldValue; username?: FieldValue; password?: FieldValue };

export const formAddWalletCard = ({ cardNumber, password, pinRequired }: WalletCardFields) =>
  collectErrors(
    ['cardNumber', isValidCardNumber(toText(cardNumber), 13), 'error.form.invalidCard'],
    ['password', !pinRequired || isValidCardPassword(toText(password)), 'error.form.invalidPin'],
  );

export const formGiftCard = ({ cardNumber }: { cardNumber?: FieldValue }) => {
  const digits = toText(cardNumber).replaceAll(' ', '');
  return collectErrors(['cardNumber', /^[0-9]{13}$/.test(digits), 'error.form.invalidGiftCard']);
};

export const formWalletApplyAmount = ({ cardAmountToApply }: { cardAmountToApply?: FieldValue }) =>
  collectErrors(['cardAmountToApply', isValidCardAmount(toText(cardAmountToApply)), 'wallet.error.amount']);

export const formLoginVemoBP = ({ cardNumber, username, password }: PartnerLogin) =>
  collectErrors(
    ['cardNumber', isValidCardNumber(toTrimmedText(cardNumber), 0), 'vemoBP.error.invalidCardNumber'],
    ['username', isValidString(toTrimmedText(username)), 'login.error.invalidEmailFormat'],
    ['password', isValidPassword(toText(password)), 'login.error.invalidPasswordLength'],
  );

export const formAddCoupon = ({ couponNumber }: { couponNumber?: FieldValue }) =>
  collectErrors(['couponNumber', isValidString(toText(couponNumber)), 'anniversary.error.ErrorAnniversaryRascaCode']);
