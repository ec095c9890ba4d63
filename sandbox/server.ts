/*
 * Builds the sandbox, a local HTTP backend for the app, and runs it on a port. `createServer`
 * registers shared middleware first, then the fixed route groups, then the operations, and last
 * the fallbacks for a wrong method or an unknown path. Hono tries matching handlers in the order
 * of registration, so this order decides who answers. Handlers report a bad request by throwing
 * `ContractError`, which one error handler turns into JSON. `startSandbox` puts such a server on
 * the network and returns its address with a function to stop it.
 */
import { createAdaptorServer, type HttpBindings } from '@hono/node-server';
import { Hono } from 'hono';
import { cors } from 'hono/cors';
import { accountOperations } from './account/account';
import { addressOperations } from './account/addresses';
import { alertOperations } from './account/alerts';
import { anniversaryOperations } from './campaigns/anniversary';
import { appOperations } from './app';
import { bankRoutes } from './checkout/bank';
import { brochureFileRoutes, brochureSiteRoutes, brochureOperations } from './brochures';
import { cartOperations } from './cart';
import { catalogOperations } from './catalog';
import { checkoutOperations } from './checkout/checkout';
import { onMessageSent } from './codes';
import { ContractError } from './contract';
import { contactOperations } from './contact';
import { couponOperations } from './loyalty/coupons';
import { credioraCouponOperations } from './loyalty/credioraCoupon';
import { controlRoutes, interceptRequests } from './control';
import { crowdRoutes } from './instore/crowd';
import { deliveryZoneOperations } from './checkout/deliveryZones';
import { fastPassOperations } from './instore/entrySlots';
import { giftCardOperations } from './loyalty/giftCards';
import { reservationOperations } from './checkout/reservations';
import { newsOperations } from './news';
import { invoiceOperations } from './purchases/invoices';
import { listOperations } from './lists';
import { loginOperations } from './account/login';
import { mapRoutes } from './map';
import type { Operation } from './operation';
import { orderOperations } from './purchases/orders';
import { pageOperations } from './pages';
import { partnerPlanOperations } from './loyalty/partnerPlan';
import { pictureRoutes } from './pictures';
import { pointOperations } from './loyalty/points';
import { profileOperations } from './account/profile';
import { startCallingNumbers, queueOperations } from './instore/queueTurns';
import { saleOperations } from './campaigns/sale';
import { ratingOperations } from './purchases/ratings';
import { receiptOperations } from './purchases/receipts';
import { savedCardOperations } from './checkout/savedCards';
import { securityOperations } from './account/security';
import { shopOperations } from './instore/shops';
import { sponsorshipOperations } from './campaigns/sponsorship';
import { ticketOperations } from './purchases/tickets';
import { trackingOperations } from './purchases/tracking';
import { recipeOperations } from './recipes';
import { walletOperations } from './loyalty/wallet';
import { walletCheckoutOperations } from './loyalty/walletCheckout';
import { portalRoutes, wifiOperations } from './instore/wifi';

/**
 * Backend requests that the sandbox answers, by subsystem. To add a subsystem, declare its requests with `operation` in
 * a new file, export them as a list and add it here. Create its state with `createResettableState`, so that tests can
 * reset it.
 */
const operations: Operation[] = [
  ...appOperations,
  ...accountOperations,
  ...alertOperations,
  ...loginOperations,
  ...profileOperations,
  ...securityOperations,
  ...addressOperations,
  ...deliveryZoneOperations,
  ...catalogOperations,
  ...cartOperations,
  ...checkoutOperations,
  ...savedCardOperations,
  ...reservationOperations,
  ...shopOperations,
  ...fastPassOperations,
  ...queueOperations,
  ...orderOperations,
  ...ticketOperations,
  ...receiptOperations,
  ...invoiceOperations,
  ...ratingOperations,
  ...trackingOperations,
  ...couponOperations,
  ...credioraCouponOperations,
  ...giftCardOperations,
  ...partnerPlanOperations,
  ...pointOperations,
  ...walletOperations,
  ...walletCheckoutOperations,
  ...wifiOperations,
  ...listOperations,
  ...pageOperations,
  ...recipeOperations,
  ...newsOperations,
  ...brochureOperations,
  ...contactOperations,
  ...anniversaryOperations,
  ...sponsorshipOperations,
  ...saleOperations,
];

/** Creates the server. Tests can call it without a network connection: `createServer().request(url, options)`. */
export function createServer() {
  const server = new Hono<{ Bindings: HttpBindings }>();
  server.use(cors({ origin: (origin) => (isLoopback(origin) ? origin : null), maxAge: 600 }));
  // Follows `cors`, so that responses made here get its headers too, and precedes the routes, so
  // that it sees requests for all of them, the controls included.
  server.use(interceptRequests);
  server.route('/_sandbox/', controlRoutes);
  server.route('/media', pictureRoutes);
  server.route('/media/brochures', brochureFileRoutes);
  server.route('/brochures', brochureSiteRoutes);
  server.route('/bank', bankRoutes);
  server.route('/map', mapRoutes);
  server.route('/wifi/portal', portalRoutes);
  server.route('/affluence', crowdRoutes);

  // Register paths with fewer parameters first: `shippingtracking/delivering` must win over `shippingtracking/:id`.
  const routes = operations.toSorted((a, b) => countParameters(a.path) - countParameters(b.path));
  // The sort is stable: paths with equally many parameters keep their order in `operations`.
  for (const { method, path, respond } of routes) server.on(method, path, (context) => respond(context.req));
  // A request gets here only if no operation took its method. These handlers accept any method, so
  // they must follow the whole loop above: registered earlier, they would answer for operations
  // that come later.
  for (const { path } of routes) {
    server.all(path, ({ req }) => {
      // Collects the methods of the same path pattern. If one is declared for GET and POST, a
      // DELETE gets "takes GET or POST, not DELETE".
      const methods = routes.filter((other) => other.path === path).map((other) => other.method);
      throw new ContractError(`${req.path} takes ${methods.join(' or ')}, not ${req.method}`, 405);
    });
  }
  // Must stay last, as it matches everything. Throwing gives unknown paths the same JSON form as
  // other errors, instead of Hono's plain text.
  server.all('*', ({ req }) => {
    throw new ContractError(`there is no ${req.path}`, 404);
  });

  server.onError((error) => {
    if (error instanceof ContractError) {
      // `details` is spread last, so a `code` or `message` in it replaces the one given here.
      return Response.json({ code: '-1', message: error.message, ...error.details }, { status: error.status });
    }
    // Other errors are failures of the sandbox itself. They are printed even when it is quiet, and
    // the client gets status 500.
    console.error(error);
    return Response.json({ code: '-1', message: `The sandbox failed: ${error.message}` }, { status: 500 });
  });
  return server;
}

/**
 * Gives one more than the number of parameters: 1 for `shippingtracking/delivering`, 2 for
 * `shippingtracking/:id`. Only the difference counts for sorting.
 */
const countParameters = (path: string) => path.split('/:').length;

const isLoopback = (origin: string) => /^https?:\/\/(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/.test(origin);

type StartOptions = {
  /** 0 picks a free port. */
  port: number;
  /** Address to listen on. `0.0.0.0` also accepts phones on the same network. */
  host?: string;
  /** Prints only errors to the terminal. */
  quiet?: boolean;
};

export async function startSandbox({ port, host = '127.0.0.1', quiet = false }: StartOptions) {
  // By default, the adaptor replaces the global `Request` and `Response`. Tests run the sandbox in
  // their own process, so those stay as they are.
  const server = createAdaptorServer({ fetch: createServer().fetch, overrideGlobalObjects: false });
  await new Promise<void>((resolve, reject) => {
    // Node reports a failure to listen as an event, not as an exception. Without this listener, a
    // taken port would end the process instead of rejecting the promise.
    server.once('error', (error: NodeJS.ErrnoException) =>
      reject(
        error.code === 'EADDRINUSE' ? new Error(`Port ${port} is taken. Set SANDBOX_PORT to another one.`) : error,
      ),
    );
    server.listen(port, host, resolve);
  });
  // Starts only once the server listens, so a failed start leaves no counters running.
  const closeCounters = startCallingNumbers();
  // With port 0, the system's choice is known only now. The requested port is used if Node returns
  // no address object.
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
        // `close` waits for open connections, and clients may keep theirs alive. Ending them lets
        // `stop` resolve soon. HTTP/2 servers, which the type allows as well, may lack this
        // method.
        if ('closeAllConnections' in server) server.closeAllConnections();
      }),
  };
}
