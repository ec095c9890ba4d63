import { type Id, id } from '@/api/parser';
import type { Outcome } from '@/api/outcome';
import { strings } from '@/ui/texts';
import { RecoveryPlatformType } from './pinCode.state';

/** The name that the backend gave to the code that it has sent. */
export const codeIdOf = (outcome: Outcome): Id => ('code_id' in outcome && id(outcome.code_id)) || '';

const LENGTH = 6;

/** The code in what was typed, filled in or pasted, also with its message around it. */
export const codeIn = (text: string): string =>
  (/\d{4,}/.exec(text)?.[0] ?? text.replaceAll(/\D/g, '')).slice(0, LENGTH);

const twoDigits = (part: number) => String(part).padStart(2, '0');

/** "01:30" */
export const clock = (seconds: number): string => `${twoDigits(Math.floor(seconds / 60))}:${twoDigits(seconds % 60)}`;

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
