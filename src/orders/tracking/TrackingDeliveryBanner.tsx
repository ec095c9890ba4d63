import { type ReactNode, Suspense, useEffect } from 'react';
import { isSameId } from '@/api/answer';
import { RouteManager } from '@/app/router/RouteManager';
import { lazyScreen } from '@/app/router/load';
import { useSceneBeneath } from '@/app/bars/useSceneBeneath';
import { useAppAway } from '@/app/router/useWatched';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { TopBand } from '@/ui/kit/TopBand';
import { apiGetShippingTracking } from './trackingDelivery.actions';

const DeliveryBar = lazyScreen('DeliveryBar');

/** How often the app looks whether a truck has left or arrived, in milliseconds. */
const PERIOD = 60_000;

/** Looks for the customer's deliveries, as long as they have the app open, and announces the first above every screen but the gate. */
export function TrackingDeliveryBanner({ children }: { children: ReactNode }) {
  const dispatch = useAppDispatch();
  const accessToken = useAppSelector(({ UserReducer }) => UserReducer.accessToken);
  const isAway = useAppAway();
  const scene = useSceneBeneath();
  const isInside = scene !== undefined && scene !== RouteManager.app;
  const hasNews = useAppSelector(({ TrackingDeliveryReducer: { showView, dataDeliveryBox, itemSelect } }) => {
    // Its button would lead to where the customer is already. A map without a delivery is about to find this one.
    const isOwnMap = !itemSelect?.id || isSameId(itemSelect.id, dataDeliveryBox?.id);
    return showView && dataDeliveryBox !== undefined && !(isOwnMap && scene === RouteManager.mapsTrackingDelivery);
  });

  useEffect(() => {
    if (!accessToken || isAway) return undefined;
    const look = () => void dispatch(apiGetShippingTracking());
    look();
    const timer = setInterval(look, PERIOD);
    return () => clearInterval(timer);
  }, [dispatch, accessToken, isAway]);

  const band = (
    <Suspense fallback={null}>
      <DeliveryBar />
    </Suspense>
  );
  return (
    <TopBand band={band} isShown={hasNews && isInside}>
      {children}
    </TopBand>
  );
}
