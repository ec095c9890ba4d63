import { Suspense, lazy, useEffect, useState, useSyncExternalStore } from 'react';
import { RouteManager } from '@/app/router/RouteManager';
import { navigation } from '@/app/router/navigation';
import type { SceneKey } from '@/app/router/sceneKeys';
import { lightBoxes } from '@/app/router/tree';
import { useAppDispatch, useAppSelector } from '@/app/store';

const nothing = { default: () => null };
/** Without a connection, in a browser, the app goes on without the bar. */
const DeliveryBar = lazy(() =>
  import('./DeliveryBar').then(
    ({ DeliveryBar }) => ({ default: DeliveryBar }),
    () => nothing,
  ),
);

const subscribe = (onChange: () => void) => navigation.addListener('state', onChange);
const coverers: readonly (SceneKey | undefined)[] = [undefined, RouteManager.app, ...lightBoxes];

/** Asks for the customer's deliveries, and floats the first above the app's pages. */
export function TrackingDeliveryBanner() {
  const dispatch = useAppDispatch();
  const accessToken = useAppSelector(({ UserReducer }) => UserReducer.accessToken);
  const hasDelivery = useAppSelector(
    ({ TrackingDeliveryReducer: { showView, dataDeliveryBox } }) => showView && dataDeliveryBox !== undefined,
  );
  const scene = useSyncExternalStore(subscribe, RouteManager.currentScene);
  const isShown = hasDelivery && !coverers.includes(scene);
  const [isLoaded, setIsLoaded] = useState(false);
  if (isShown && !isLoaded) setIsLoaded(true);

  useEffect(() => {
    if (!accessToken) return;
    import('./trackingDelivery.actions').then(
      ({ apiGetShippingTracking }) => dispatch(apiGetShippingTracking()),
      () => undefined,
    );
  }, [dispatch, accessToken]);

  return (
    isLoaded && (
      <Suspense fallback={null}>
        <DeliveryBar isShown={isShown} />
      </Suspense>
    )
  );
}
