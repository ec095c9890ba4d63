import { type ReactNode, Suspense } from 'react';
import { isSameId } from '@/api/parser';
import { usePolling } from '@/api/usePolling';
import { RouteManager } from '@/app/router/RouteManager';
import { lazyScreen } from '@/app/router/load';
import { useSceneBeneath } from '@/app/bars/useSceneBeneath';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { TopBanner } from '@/ui/kit/TopBanner';
import { apiGetShippingTracking } from './trackingDelivery.actions';

const DeliveryBar = lazyScreen('DeliveryBar');

/** How often the app looks whether a truck has left or arrived, in milliseconds. */
const PERIOD = 60_000;

/** Looks for the customer's deliveries, as long as they have the app open, and announces the first above every screen but the gate. */
export function TrackingDeliveryBanner({ children }: { children: ReactNode }) {
  const dispatch = useAppDispatch();
  const accessToken = useAppSelector(({ UserReducer }) => UserReducer.accessToken);
  const scene = useSceneBeneath();
  const isInside = scene !== undefined && scene !== RouteManager.app;
  const hasNews = useAppSelector(({ TrackingDeliveryReducer: { showView, dataDeliveryBox, itemSelect } }) => {
    // Its button would lead to where the customer is already. A map without a delivery is about to find this one.
    const isOwnMap = !itemSelect?.id || isSameId(itemSelect.id, dataDeliveryBox?.id);
    return showView && dataDeliveryBox !== undefined && !(isOwnMap && scene === RouteManager.mapsTrackingDelivery);
  });

  usePolling(() => dispatch(apiGetShippingTracking()), { every: PERIOD, of: accessToken, atOnce: true });

  const band = (
    <Suspense fallback={null}>
      <DeliveryBar />
    </Suspense>
  );
  return (
    <TopBanner band={band} isShown={hasNews && isInside}>
      {children}
    </TopBanner>
  );
}
