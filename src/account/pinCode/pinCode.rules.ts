import { type Id, id } from '@/api/parser';
import type { StatusBody } from '@/api/statusBody';
import { strings } from '@/ui/texts';
import { RecoveryPlatformType } from './pinCode.state';

/** Returns the id of the code that the backend has sent, or an empty string. */
export const getCodeId = (body: StatusBody): Id => ('code_id' in body && id(body.code_id)) || '';

const MAX_CODE_LENGTH = 6;

/** Finds the code in a typed or pasted text, which can be the whole message. */
export const extractCode = (text: string): string =>
  (/\d{4,}/.exec(text)?.[0] ?? text.replaceAll(/\D/g, '')).slice(0, MAX_CODE_LENGTH);

const twoDigits = (part: number) => String(part).padStart(2, '0');

/** Formats seconds as "01:30". */
export const formatCountdown = (seconds: number): string =>
  `${twoDigits(Math.floor(seconds / 60))}:${twoDigits(seconds % 60)}`;

export const translationsByRecoveryPlatform = {
  [RecoveryPlatformType.SMS]: {
    title: strings('pinCode.verifyYourIdentity'),
    paragraph: strings('pinCode.sentCodePhone'),
    inputLabel: strings('pinCode.smsCode'),
    recieveCode: strings('pinCode.receivedYourSmsCode'),
  },
  [RecoveryPlatformType.EMAIL]: {
    title: strings('rememberPassword.title'),
    paragraph: strings('rememberPassword.message'),
    inputLabel: strings('label.enterCode'),
    recieveCode: strings('rememberPassword.receiveCode'),
  },
};
