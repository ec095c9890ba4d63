import { RouteManager } from '@/app/router/RouteManager';

/** Returns true if the customer sees the checkout. Ignores a light box above it. */
export const isCheckoutOpen = (): boolean => RouteManager.sceneBehindLightBox() === RouteManager.checkout;
