import '@/platform/engine';
import '@/platform/gestures';
import '@/platform/lists';
import { registerRootComponent } from 'expo';
import { lazy } from 'react';
import { AppRegistry } from 'react-native';
import { App } from '@/app/start/App';

/** In development, `/?kit` in the browser shows a gallery of shared components. */
const asksForKit = __DEV__ && globalThis.location?.search === '?kit';
const Root = asksForKit ? lazy(async () => ({ default: (await import('@/ui/gallery/KitGallery')).KitGallery })) : App;

/**
 * Native projects that Expo hasn't created start the app by this name. Expo's projects use `main`, registered below.
 */
AppRegistry.registerComponent('velmarketOnlinev2', () => Root);
registerRootComponent(Root);
