import { type ComponentProps, type ComponentType, lazy, useEffect, useState } from 'react';
import type * as Everything from '@/app/screens';
import type { AppThunk } from '@/app/store';
import { LoadStatus } from '@/ui/kit/LoadStatus';

type Screens = typeof Everything;
type ActionCreator = (...given: never) => AppThunk<unknown>;
/** Leaves out the actions that `screens.ts` also exports. */
type ScreenName = { [Name in keyof Screens]: Screens[Name] extends ActionCreator ? never : Name }[keyof Screens];
type ScreenPropsOf<Name extends ScreenName> = ComponentProps<Screens[Name]> & object;

let screens: Screens | undefined;

/** Loads all screens except those of the app's start. In the browser, they are in a script of their own. */
export async function loadScreens(): Promise<Screens> {
  screens ??= await import('@/app/screens');
  return screens;
}

/**
 * Returns a screen that is loaded when it is first rendered: `lazyScreen('CartScreen')`. Its feature's `screens.ts`
 * exports it. After a network error the customer can retry.
 */
export function lazyScreen<Name extends ScreenName>(name: Name): ComponentType<ScreenPropsOf<Name>> {
  return function LoadedScreen(params: ScreenPropsOf<Name>) {
    const [state, setState] = useState<'loading' | 'loaded' | 'failed'>(screens ? 'loaded' : 'loading');

    useEffect(() => {
      if (state !== 'loading') return;
      loadScreens().then(
        () => setState('loaded'),
        () => setState('failed'),
      );
    }, [state]);

    const Screen = screens?.[name] as ComponentType<ScreenPropsOf<Name>> | undefined;
    if (Screen) return <Screen {...params} />;
    return <LoadStatus failure="networkError" isLoading={state !== 'failed'} onRetry={() => setState('loading')} />;
  };
}

/** Like `lazyScreen`, but for components that aren't scenes, with `Suspense`. Renders nothing after a network error. */
export const lazyComponent = <Name extends ScreenName>(name: Name) =>
  lazy<ComponentType<ScreenPropsOf<Name>>>(() =>
    loadScreens().then(
      (all) => ({ default: all[name] as ComponentType<ScreenPropsOf<Name>> }),
      () => ({ default: () => null }),
    ),
  );
