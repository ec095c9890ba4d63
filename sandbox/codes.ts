import type { Message } from './client';
import { createResettableState } from './state';

export const messages = createResettableState((): Message[] => []);

let notifyListener: (line: string) => void = () => {};

/** Calls the listener with each message that is sent. */
export const onMessageSent = (listener: typeof notifyListener): void => {
  notifyListener = listener;
};

export function sendMessage(by: Message['by'], to: string, text: string): void {
  messages.now.push({ time: new Date().toISOString(), by, to, text });
  notifyListener(`${by === 'sms' ? 'SMS' : 'E-mail'} to ${to}: ${text}`);
}

/** One-time code. It is only valid for one purpose, such as a login. */
type Code = {
  id: string;
  digits: string;
  purpose: string;
  by: Message['by'];
  to: string;
  attempts: number;
  resentAt?: number;
};

const codes = createResettableState((): Code[] => []);
const seed = createResettableState(() => 20_261);

/** Pseudo-random numbers, the same ones after every reset. */
function random(): number {
  seed.now = (seed.now * 48_271) % 2_147_483_647;
  return seed.now;
}

const newDigits = () => String(100_000 + (random() % 900_000));

const createCodeMessage = (digits: string) => `Velmarket: tu código es ${digits}. No se lo digas a nadie.`;

/** Sends a one-time code. Returns its id for the response. */
export function sendCode(purpose: string, by: Message['by'], to: string): string {
  const code = { id: String(random()), digits: newDigits(), purpose, by, to, attempts: 0 };
  codes.now.push(code);
  sendMessage(by, to, createCodeMessage(code.digits));
  return code.id;
}

const MAX_ATTEMPTS = 5;

/** Returns true if the code is right. A code works only once, and no longer after five attempts. */
export function checkCode(purpose: string, id: string | undefined, digits: string | undefined): boolean {
  const code = codes.now.find((code) => code.id === id && code.purpose === purpose);
  if (!code || code.attempts >= MAX_ATTEMPTS) return false;
  code.attempts += 1;
  if (code.digits !== digits?.trim()) return false;
  codes.now = codes.now.filter((other) => other !== code);
  return true;
}

/** Seconds that a customer has to wait between two requests for new digits. */
export const COOL_DOWN_SECONDS = 30;

/** Sends new digits for a code, unless that was done within the last `COOL_DOWN_SECONDS` seconds. */
export function resendCode(id: string): 'sent' | 'too early' | 'unknown' {
  const code = codes.now.find((code) => code.id === id);
  if (!code) return 'unknown';
  if (code.resentAt !== undefined && Date.now() - code.resentAt < COOL_DOWN_SECONDS * 1000) return 'too early';
  Object.assign(code, { digits: newDigits(), attempts: 0, resentAt: Date.now() });
  sendMessage(code.by, code.to, createCodeMessage(code.digits));
  return 'sent';
}

/** Random string for a link in an e-mail. Not cryptographically secure. */
export const newSecret = () => random().toString(36) + random().toString(36);
