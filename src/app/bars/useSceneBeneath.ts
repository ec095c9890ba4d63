import { useSyncExternalStore } from 'react';
import { RouteManager } from '@/app/router/RouteManager';
import { navigation } from '@/app/router/navigation';

const subscribe = (onChange: () => void) => navigation.addListener('state', onChange);

/** The key of the scene that is shown, whichever light box floats above it. */
export const useSceneBeneath = () => useSyncExternalStore(subscribe, RouteManager.sceneBeneath);
