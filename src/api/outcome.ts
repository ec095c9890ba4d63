import { type Parser, record, text } from './parser';

/** What the backend's records of outcomes hold; a malformed answer holds none of it. */
export type Outcome = {
  code?: string | number;
  message?: string;
  error?: string;
  response?: string | readonly unknown[];
  parameters?: Readonly<Record<string, unknown>>;
};

const words = { message: text, error: text };
const parseOutcome = record<Outcome>({}, words);

/** Reads an answer's body as an outcome, whatever came. */
export const outcomeOf = (body: unknown): Outcome => parseOutcome(body) ?? {};

/** What the backend says to a customer for whom all went well, if anything. */
export function successMessageOf(answer: unknown): string {
  const { code, message } = outcomeOf(answer);
  return (String(code) === '0' && message) || '';
}

const parseCoded = record<Outcome>({ code: text }, words);

/** For a change that is answered with its outcome: a negative code refuses it, `{}` says nothing of what became of it. */
export const parseDone: Parser<Outcome> = (received, onDrop) =>
  Number(outcomeOf(received).code) < 0 ? undefined : parseCoded(received, onDrop);
