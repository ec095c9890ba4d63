import '@/platform/engine';
import '@/platform/gestures';
import { registerRootComponent } from 'expo';
import { lazy } from 'react';
import { AppRegistry } from 'react-native';
import { App } from '@/app/start/App';

/** In development, `/?kit` in the browser shows every shared component in all its states. */
const asksForKit = __DEV__ && globalThis.location?.search === '?kit';
const Root = asksForKit ? lazy(async () => ({ default: (await import('@/ui/gallery/KitGallery')).KitGallery })) : App;

/** The name under which the phone platforms' own projects start the app. */
AppRegistry.registerComponent('velmarketOnlinev2', () => Root);
registerRootComponent(Root);
