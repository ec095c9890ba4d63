import type { Shipping } from '@/checkout/checkout/checkout.rules';

/** A request that the sandbox received. */
export type ReceivedRequest = {
  method: string;
  path: string;
  query: Record<string, string>;
  headers: Record<string, string>;
  /** Parsed when it is JSON, else a text. */
  body: unknown;
  time: string;
  /** Null while there is no answer, and when the connection was cut. */
  status: number | null;
  /** How the request breaks the contract. */
  fault?: string;
};

/** An answer set for requests to come. Without a status or a body it is the usual one. */
export type NextAnswer = {
  match: {
    method?: string;
    /** The path or its last segments; a star stands for any text. */
    path: string;
  };
  /** How many requests it answers; one, if left out. */
  times?: number;
  status?: number;
  /** Sent as JSON, a text as it is. */
  body?: unknown;
  headers?: Record<string, string>;
  /** Milliseconds to wait first; `forgetNext` ends the wait. */
  delay?: number;
  /** Cuts the connection instead of answering. */
  drop?: boolean;
  /** Does what was asked, and cuts the connection then. */
  lost?: boolean;
};

/** An SMS or an e-mail that the sandbox sent. */
export type Message = { time: string; by: 'sms' | 'email'; to: string; text: string };

type Changes = Record<string, unknown>;

/** What a test, or a person in a console, can do to a running sandbox. */
export function sandboxClient(address: string | URL = 'http://127.0.0.1:4600') {
  const call = async (method: string, path: string, body?: unknown) => {
    const headers = { 'Content-Type': 'application/json' };
    const response = await fetch(new URL(`/_sandbox/${path}`, address), {
      method,
      headers,
      body: JSON.stringify(body),
    });
    const answer = await response.json();
    if (!response.ok) throw new Error(`The sandbox refused: ${answer.message}`);
    return answer;
  };
  const requests = (): Promise<ReceivedRequest[]> => call('GET', 'requests');
  return {
    /** Returns everything to the start: customers, settings, answers set, the request log. */
    reset: (): Promise<void> => call('POST', 'reset'),
    requests,
    /** The requests that broke the contract. */
    faults: async () => (await requests()).filter((request) => request.fault !== undefined),
    /** The SMS and e-mails sent to customers, the last one at the end. */
    messages: (): Promise<Message[]> => call('GET', 'messages'),
    /** The last code that was sent to a phone or an e-mail address. */
    codeFor: async (to: string): Promise<string | undefined> => {
      const messages: Message[] = await call('GET', 'messages');
      const last = messages.findLast((message) => message.to === to);
      return /\d{6}/.exec(last?.text ?? '')?.[0];
    },
    forgetRequests: (): Promise<void> => call('DELETE', 'requests'),
    next: (answer: NextAnswer): Promise<void> => call('POST', 'next', answer),
    /** Takes back the answers that no request has used yet, and lets the delayed ones go. */
    forgetNext: (): Promise<void> => call('DELETE', 'next'),
    /** Merges into the global configuration and the version answer. A null brings the usual value back. */
    configure: (changes: { config?: Changes; version?: Changes }): Promise<void> => call('PATCH', 'config', changes),
    /**
     * Gives every customer a booked entry into a shop, today's order or a purchase in the shop on its way home (its truck
     * leaves now, and needs three minutes), full-screen notices, or takes them away.
     */
    underWay: (changes: {
      booking?: boolean;
      delivery?: boolean;
      ticketDelivery?: boolean;
      notices?: boolean;
    }): Promise<void> => call('PATCH', 'underway', changes),
    /** Every truck gets as far as it would in so many seconds. */
    driveOn: (seconds: number): Promise<void> => call('POST', 'trucks', { seconds }),
    /** Every customer's latest order that hasn't arrived gets one step further. */
    moveOrdersOn: (): Promise<void> => call('POST', 'orders/next'),
    /** Every counter of every shop calls so many more numbers. It calls one every ten seconds by itself. */
    callNumbers: (count: number): Promise<void> => call('POST', 'numbers', { count }),
    /** Every hour that is held for a customer ends in so many seconds, and the next ones are held as long. */
    holdFor: (seconds: number): Promise<void> => call('PATCH', 'holds', { seconds }),
    /** Switches ways in which orders reach customers off, and on again. */
    offer: (ways: Partial<Record<Shipping, boolean>>): Promise<void> => call('PATCH', 'ways', ways),
    /** The Wi-Fi of the phone that a browser plays: switched on or off, in a shop or not, and the network that it is on. */
    wifi: (changes: { isOn?: boolean; isInShop?: boolean; ssid?: string }): Promise<{ ssid: string }> =>
      call('PATCH', 'wifi', changes),
    /** Sends a message to the running apps and says how many heard it. */
    push: async (message: unknown): Promise<number> => (await call('POST', 'push', message)).heard,
  };
}
