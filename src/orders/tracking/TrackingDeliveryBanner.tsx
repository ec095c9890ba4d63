import { type ReactNode, Suspense } from 'react';
import { isSameId } from '@/api/parser';
import { usePolling } from '@/api/usePolling';
import { RouteManager } from '@/app/router/RouteManager';
import { lazyComponent } from '@/app/router/lazyScreen';
import { useSceneBehindLightBox } from '@/app/bars/useSceneBehindLightBox';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { TopBanner } from '@/ui/kit/TopBanner';
import { apiGetShippingTracking } from './trackingDelivery.actions';

const DeliveryBar = lazyComponent('DeliveryBar');

/** In milliseconds. */
const POLLING_INTERVAL = 60_000;

/** Polls the customer's deliveries, and shows the first one in a bar above the app's screens. */
export function TrackingDeliveryBanner({ children }: { children: ReactNode }) {
  const dispatch = useAppDispatch();
  const accessToken = useAppSelector(({ UserReducer }) => UserReducer.accessToken);
  const scene = useSceneBehindLightBox();
  const isAppStarted = scene !== undefined && scene !== RouteManager.app;
  const hasDeliveryToShow = useAppSelector(({ TrackingDeliveryReducer: { showView, dataDeliveryBox, itemSelect } }) => {
    // Hide the bar above the map of the same delivery. If no delivery is selected yet, the map is about to select this
    // one.
    const isOwnMap = !itemSelect?.id || isSameId(itemSelect.id, dataDeliveryBox?.id);
    return showView && dataDeliveryBox !== undefined && !(isOwnMap && scene === RouteManager.mapsTrackingDelivery);
  });

  // With its own topic, polling doesn't extend the spinner of a screen that waits for the deliveries.
  usePolling(() => dispatch(apiGetShippingTracking({ topic: 'delivery bar' })), {
    interval: POLLING_INTERVAL,
    key: accessToken,
    immediately: true,
  });

  const bar = (
    <Suspense fallback={null}>
      <DeliveryBar />
    </Suspense>
  );
  return (
    <TopBanner banner={bar} isShown={hasDeliveryToShow && isAppStarted}>
      {children}
    </TopBanner>
  );
}
