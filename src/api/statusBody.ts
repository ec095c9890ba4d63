import { type Parser, record, text } from './parser';

/** Response body that reports whether a request succeeded. Code 0 means success, a negative code usually an error. */
export type StatusBody = {
  code?: string | number;
  message?: string;
  error?: string;
  response?: string | readonly unknown[];
  parameters?: Readonly<Record<string, unknown>>;
};

const messageFields = { message: text, error: text };
const parseStatus = record<StatusBody>({}, messageFields);

/** Returns an empty object if the body isn't a JSON object. */
export const statusBodyOf = (body: unknown): StatusBody => parseStatus(body) ?? {};

/** Returns the backend's message for a successful request, or an empty string. */
export function successMessageOf(body: unknown): string {
  const { code, message } = statusBodyOf(body);
  return (String(code) === '0' && message) || '';
}

const parseBodyWithCode = record<StatusBody>({ code: text }, messageFields);

/**
 * Accepts a status body with a code that isn't negative. Without a code, nothing proves that the change was applied.
 */
export const parseSuccess: Parser<StatusBody> = (received, onDrop) =>
  Number(statusBodyOf(received).code) < 0 ? undefined : parseBodyWithCode(received, onDrop);

/**
 * Accepts any JSON value without a negative code, and an empty response. Refuses text, which may be the page of a Wi-Fi
 * portal. For requests whose response isn't used.
 */
export const parseAnySuccess: Parser<unknown> = (received) => {
  const isText = typeof received === 'string' && received !== '';
  return isText || Number(statusBodyOf(received).code) < 0 ? undefined : (received ?? '');
};
