import type { SSEStreamingApi } from 'hono/streaming';

const listeners = new Set<SSEStreamingApi>();

/** Hears every message until its app has gone. */
export async function listen(stream: SSEStreamingApi): Promise<void> {
  listeners.add(stream);
  // The first bytes tell the app that it is connected.
  await stream.write(':\n\n');
  await new Promise<void>((close) => stream.onAbort(close));
  listeners.delete(stream);
}

/** Sends a message to the running apps, and says how many heard it. */
export async function push(message: unknown): Promise<number> {
  const data = JSON.stringify(message);
  await Promise.all([...listeners].map((listener) => listener.writeSSE({ data })));
  return listeners.size;
}
