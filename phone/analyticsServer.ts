/*
 * Stands in for an analytics service on a free local port. The events in the body of each POST go
 * into one array, in the order in which the bodies are read, and every request gets `{}` as its
 * answer.
 */
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { json } from 'node:stream/consumers';

type Event = { event: string; properties: Record<string, unknown> };

/** Starts a local server that replaces the analytics service and records the app's events. */
export async function startAnalyticsServer() {
  const events: Event[] = [];
  let requests = 0;
  const server = createServer(async (request, response) => {
    requests += 1;
    if (request.method === 'POST') events.push(...((await json(request)) as { batch: Event[] }).batch);
    response.end('{}');
  });
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  const { port } = server.address() as AddressInfo;
  return {
    host: `http://127.0.0.1:${port}`,
    events,
    // A function, because a plain number would stay at 0 in the returned object. `events` is
    // shared as the array itself.
    countRequests: () => requests,
    stop() {
      server.close();
      // `close` refuses new connections, but one that is still in use would keep the server open.
      server.closeAllConnections();
    },
  };
}
