import { type ReactNode, Suspense, useEffect } from 'react';
import { RouteManager } from '@/app/router/RouteManager';
import { lazyScreen } from '@/app/router/load';
import { useSceneBeneath } from '@/app/bars/useSceneBeneath';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { TopBand } from '@/ui/kit/TopBand';
import { apiGetShippingTracking } from './trackingDelivery.actions';

const DeliveryBar = lazyScreen('DeliveryBar');

/** Looks for the customer's deliveries, and announces the first above every screen but the gate. */
export function TrackingDeliveryBanner({ children }: { children: ReactNode }) {
  const dispatch = useAppDispatch();
  const accessToken = useAppSelector(({ UserReducer }) => UserReducer.accessToken);
  const scene = useSceneBeneath();
  const isInside = scene !== undefined && scene !== RouteManager.app;
  const hasNews = useAppSelector(({ TrackingDeliveryReducer: { showView, dataDeliveryBox, itemSelect } }) => {
    // Its button would lead to where the customer is already. A map without a delivery is about to find this one.
    const isOwnMap = !itemSelect?.id || itemSelect.id === dataDeliveryBox?.id;
    return showView && dataDeliveryBox !== undefined && !(isOwnMap && scene === RouteManager.mapsTrackingDelivery);
  });

  useEffect(() => {
    if (accessToken) void dispatch(apiGetShippingTracking());
  }, [dispatch, accessToken]);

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
