import { useSyncExternalStore } from 'react';
import { RouteManager } from '@/app/router/RouteManager';
import { navigation } from '@/app/router/navigation';

const subscribe = (onChange: () => void) => navigation.addListener('state', onChange);

/** Returns the key of the visible scene, or of the one behind the light box. */
export const useSceneBehindLightBox = () => useSyncExternalStore(subscribe, RouteManager.sceneBehindLightBox);
