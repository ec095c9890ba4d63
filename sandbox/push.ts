import type { SSEStreamingApi } from 'hono/streaming';

const connectedStreams = new Set<SSEStreamingApi>();

/** Registers an app for push messages until it disconnects. */
export async function connectPushClient(stream: SSEStreamingApi): Promise<void> {
  connectedStreams.add(stream);
  // Send an empty comment at once, to open the stream before the first message.
  await stream.write(':\n\n');
  await new Promise<void>((close) => stream.onAbort(close));
  connectedStreams.delete(stream);
}

/** Sends a push message to all connected apps. Returns how many there are. */
export async function sendPushMessage(message: unknown): Promise<number> {
  const data = JSON.stringify(message);
  await Promise.all([...connectedStreams].map((listener) => listener.writeSSE({ data })));
  return connectedStreams.size;
}
