import { createAdaptorServer, type HttpBindings } from '@hono/node-server';
import { Hono } from 'hono';
import { cors } from 'hono/cors';
import { account } from './account/account';
import { addressBook } from './account/addresses';
import { alerts } from './account/alerts';
import { anniversary } from './campaigns/anniversary';
import { app } from './app';
import { bank } from './checkout/bank';
import { brochureFiles, brochureSites, hostedBrochures } from './brochures';
import { cart } from './cart';
import { catalog } from './catalog';
import { checkout } from './checkout/checkout';
import { onMessageSent } from './codes';
import { ContractError } from './contract';
import { contact } from './contact';
import { coupons } from './loyalty/coupons';
import { credioraCoupon } from './loyalty/credioraCoupon';
import { control, interceptRequests } from './control';
import { crowd } from './instore/crowd';
import { deliveryZones } from './checkout/deliveryZones';
import { entrySlots } from './instore/entrySlots';
import { giftCards } from './loyalty/giftCards';
import { reservations } from './checkout/reservations';
import { news } from './news';
import { invoices } from './purchases/invoices';
import { shoppingLists } from './lists';
import { login } from './account/login';
import { map } from './map';
import type { Operation } from './operation';
import { orders } from './purchases/orders';
import { pages } from './pages';
import { partnerPlan } from './loyalty/partnerPlan';
import { pictures } from './pictures';
import { points } from './loyalty/points';
import { profile } from './account/profile';
import { startCallingNumbers, queueTurns } from './instore/queueTurns';
import { saleChoice } from './campaigns/sale';
import { ratings } from './purchases/ratings';
import { receipts } from './purchases/receipts';
import { savedCards } from './checkout/savedCards';
import { security } from './account/security';
import { shops } from './instore/shops';
import { sponsorship } from './campaigns/sponsorship';
import { tickets } from './purchases/tickets';
import { tracking } from './purchases/tracking';
import { recipes } from './recipes';
import { wallet } from './loyalty/wallet';
import { walletCheckout } from './loyalty/walletCheckout';
import { portal, wifi } from './instore/wifi';

/**
 * All requests that the sandbox answers, by subsystem. To add a subsystem, declare its requests with `operation` in a
 * new file, export them as a list and add it here. Keep its state in `resettable`, so that tests can reset it.
 */
const operations: Operation[] = [
  ...app,
  ...account,
  ...alerts,
  ...login,
  ...profile,
  ...security,
  ...addressBook,
  ...deliveryZones,
  ...catalog,
  ...cart,
  ...checkout,
  ...savedCards,
  ...reservations,
  ...shops,
  ...entrySlots,
  ...queueTurns,
  ...orders,
  ...tickets,
  ...receipts,
  ...invoices,
  ...ratings,
  ...tracking,
  ...coupons,
  ...credioraCoupon,
  ...giftCards,
  ...partnerPlan,
  ...points,
  ...wallet,
  ...walletCheckout,
  ...wifi,
  ...shoppingLists,
  ...pages,
  ...recipes,
  ...news,
  ...hostedBrochures,
  ...contact,
  ...anniversary,
  ...sponsorship,
  ...saleChoice,
];

/** Creates the server. Tests can call it without a network connection: `createServer().request(url, options)`. */
export function createServer() {
  const server = new Hono<{ Bindings: HttpBindings }>();
  server.use(cors({ origin: (origin) => (isLoopback(origin) ? origin : null), maxAge: 600 }));
  server.use(interceptRequests);
  server.route('/_sandbox/', control);
  server.route('/media', pictures);
  server.route('/media/brochures', brochureFiles);
  server.route('/brochures', brochureSites);
  server.route('/bank', bank);
  server.route('/map', map);
  server.route('/wifi/portal', portal);
  server.route('/affluence', crowd);

  // Register paths with fewer parameters first: `orders/delivering` must win over `orders/:id`.
  const routes = operations.toSorted((a, b) => countParameters(a.path) - countParameters(b.path));
  for (const { method, path, respond } of routes) server.on(method, path, (context) => respond(context.req));
  for (const { path } of routes) {
    server.all(path, ({ req }) => {
      const methods = routes.filter((other) => other.path === path).map((other) => other.method);
      throw new ContractError(`${req.path} takes ${methods.join(' or ')}, not ${req.method}`, 405);
    });
  }
  server.all('*', ({ req }) => {
    throw new ContractError(`there is no ${req.path}`, 404);
  });

  server.onError((error) => {
    if (error instanceof ContractError) {
      return Response.json({ code: '-1', message: error.message, ...error.details }, { status: error.status });
    }
    console.error(error);
    return Response.json({ code: '-1', message: `The sandbox failed: ${error.message}` }, { status: 500 });
  });
  return server;
}

const countParameters = (path: string) => path.split('/:').length;

const isLoopback = (origin: string) => /^https?:\/\/(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/.test(origin);

type StartOptions = {
  /** 0 picks a free port. */
  port: number;
  /** Address to listen on. `0.0.0.0` also accepts phones on the same network. */
  host?: string;
  /** Prints nothing to the terminal. */
  quiet?: boolean;
};

export async function startSandbox({ port, host = '127.0.0.1', quiet = false }: StartOptions) {
  const server = createAdaptorServer({ fetch: createServer().fetch, overrideGlobalObjects: false });
  await new Promise<void>((resolve, reject) => {
    server.once('error', (error: NodeJS.ErrnoException) =>
      reject(
        error.code === 'EADDRINUSE' ? new Error(`Port ${port} is taken. Set SANDBOX_PORT to another one.`) : error,
      ),
    );
    server.listen(port, host, resolve);
  });
  const closeCounters = startCallingNumbers();
  const serverAddress = server.address();
  const address = `http://${host}:${typeof serverAddress === 'object' && serverAddress ? serverAddress.port : port}`;
  if (!quiet) onMessageSent((message) => console.log(message));
  if (!quiet) console.log(`The sandbox runs at ${address}. Its controls are at ${address}/_sandbox/`);
  return {
    address,
    stop: () =>
      new Promise<void>((resolve) => {
        closeCounters();
        server.close(() => resolve());
        if ('closeAllConnections' in server) server.closeAllConnections();
      }),
  };
}
