import type { SSEStreamingApi } from 'hono/streaming';

const listeners = new Set<SSEStreamingApi>();

/** Registers an app for push messages until it disconnects. */
export async function connectPushClient(stream: SSEStreamingApi): Promise<void> {
  listeners.add(stream);
  // Send an empty comment at once, to open the stream before the first message.
  await stream.write(':\n\n');
  await new Promise<void>((close) => stream.onAbort(close));
  listeners.delete(stream);
}

/** Sends a push message to all connected apps. Returns how many there are. */
export async function sendPushMessage(message: unknown): Promise<number> {
  const data = JSON.stringify(message);
  await Promise.all([...listeners].map((listener) => listener.writeSSE({ data })));
  return listeners.size;
}
