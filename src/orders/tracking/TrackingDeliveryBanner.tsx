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
  const hasDelivery = useAppSelector(
    ({ TrackingDeliveryReducer: { showView, dataDeliveryBox } }) => showView && dataDeliveryBox !== undefined,
  );
  const scene = useSceneBeneath();
  const isInside = scene !== undefined && scene !== RouteManager.app;

  useEffect(() => {
    if (accessToken) void dispatch(apiGetShippingTracking());
  }, [dispatch, accessToken]);

  const band = (
    <Suspense fallback={null}>
      <DeliveryBar />
    </Suspense>
  );
  return (
    <TopBand band={band} isShown={hasDelivery && isInside}>
      {children}
    </TopBand>
  );
}
