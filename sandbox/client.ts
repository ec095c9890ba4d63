import type { Shipping } from '@/checkout/checkout/checkout.rules';

export type ReceivedRequest = {
  method: string;
  path: string;
  query: Record<string, string>;
  headers: Record<string, string>;
  /** Parsed if it is JSON, otherwise a string. */
  body: unknown;
  time: string;
  /** Null until the response is sent, and if the connection was dropped. */
  status: number | null;
  /** Error message if the request was invalid, or the sandbox failed. */
  fault?: string;
};

/**
 * Changes how the sandbox handles the next matching requests. With a `status` or `body`, it sends this response instead
 * of handling the request.
 */
export type PreparedResponse = {
  match: {
    method?: string;
    /** The path or its last segments. A star stands for any text. */
    path: string;
  };
  /** Number of requests that it applies to. Default: 1. */
  times?: number;
  status?: number;
  /** Sent as JSON. Strings are sent unchanged. */
  body?: unknown;
  headers?: Record<string, string>;
  /** Milliseconds to wait before the request is handled. `clearPreparedResponses` ends the wait. */
  delay?: number;
  /** Drops the connection without handling the request. */
  drop?: boolean;
  /** Handles the request, then drops the connection: the response gets lost. */
  lost?: boolean;
};

/** An SMS or e-mail that the sandbox has sent. */
export type Message = { time: string; by: 'sms' | 'email'; to: string; text: string };

type ConfigChanges = Record<string, unknown>;

/** Controls a running sandbox. */
export function sandboxClient(address: string | URL = 'http://127.0.0.1:4600') {
  const call = async (method: string, path: string, body?: unknown) => {
    const headers = { 'Content-Type': 'application/json' };
    const response = await fetch(new URL(`/_sandbox/${path}`, address), {
      method,
      headers,
      body: JSON.stringify(body),
    });
    const data = await response.json();
    if (!response.ok) throw new Error(`The sandbox rejected the request: ${data.message}`);
    return data;
  };
  const requests = (): Promise<ReceivedRequest[]> => call('GET', 'requests');
  return {
    /** Resets all data: customers, settings, prepared responses and the request log. */
    reset: (): Promise<void> => call('POST', 'reset'),
    requests,
    /** Requests that the sandbox rejected as invalid, or that made it fail. */
    rejectedRequests: async () => (await requests()).filter((request) => request.fault !== undefined),
    /** Sent SMS and e-mails, the latest last. */
    messages: (): Promise<Message[]> => call('GET', 'messages'),
    /** One-time code in the latest message to a phone number or e-mail address. */
    getLatestCode: async (to: string): Promise<string | undefined> => {
      const messages: Message[] = await call('GET', 'messages');
      const last = messages.findLast((message) => message.to === to);
      return /\d{6}/.exec(last?.text ?? '')?.[0];
    },
    clearRequests: (): Promise<void> => call('DELETE', 'requests'),
    prepareResponse: (response: PreparedResponse): Promise<void> => call('POST', 'next', response),
    /** Removes all prepared responses, and ends running delays. */
    clearPreparedResponses: (): Promise<void> => call('DELETE', 'next'),
    /** Merges changes into the responses of `config/info` and `config/version`. Null restores the default value. */
    configure: (changes: { config?: ConfigChanges; version?: ConfigChanges }): Promise<void> =>
      call('PATCH', 'config', changes),
    /**
     * Starts or ends events: a booked shop entry, the delivery of today's order or of a purchase in a shop (it takes
     * three minutes), and full-screen notices.
     */
    setEvents: (changes: {
      booking?: boolean;
      delivery?: boolean;
      ticketDelivery?: boolean;
      notices?: boolean;
    }): Promise<void> => call('PATCH', 'events', changes),
    /** Moves all delivery trucks forward by this many seconds. */
    moveTrucks: (seconds: number): Promise<void> => call('POST', 'trucks', { seconds }),
    /** Moves the latest open order of every customer to its next stage. */
    advanceOrders: (): Promise<void> => call('POST', 'orders/next'),
    /** Calls this many more numbers at every shop counter. Counters also call one every ten seconds. */
    callNumbers: (count: number): Promise<void> => call('POST', 'numbers', { count }),
    /** Sets how long time slot reservations last. Active reservations restart with this duration. */
    setReservationTime: (seconds: number): Promise<void> => call('PATCH', 'reservations', { seconds }),
    /** Switches shipping methods on or off. */
    switchShippingMethods: (methods: Partial<Record<Shipping, boolean>>): Promise<void> =>
      call('PATCH', 'shipping-methods', methods),
    /** Removes a store, such as that of the seasonal sale after its end. `reset` restores it. */
    removeStore: (code: string): Promise<void> => call('DELETE', `stores/${code}`),
    /** Changes the Wi-Fi of the simulated phone: on or off, inside a shop or not, and the current network. */
    wifi: (changes: { isOn?: boolean; isInShop?: boolean; ssid?: string }): Promise<{ ssid: string }> =>
      call('PATCH', 'wifi', changes),
    /** Sends a push message to all apps that run in a browser. Returns how many received it. */
    sendPushMessage: async (message: unknown): Promise<number> => (await call('POST', 'push', message)).heard,
  };
}
