import { type ComponentProps, type ComponentType, lazy, useEffect, useState } from 'react';
import type * as Everything from '@/app/screens';
import type { AppThunk } from '@/app/store';
import { LoadStatus } from '@/ui/kit/LoadStatus';

type Screens = typeof Everything;
type ActionCreator = (...given: never) => AppThunk<unknown>;
/** The actions that only some of the start's banners need come along. */
type ScreenName = { [Name in keyof Screens]: Screens[Name] extends ActionCreator ? never : Name }[keyof Screens];
type ParamsOf<Name extends ScreenName> = ComponentProps<Screens[Name]> & object;

let screens: Screens | undefined;

/** Everything but the first screens comes in one piece, so that nothing of it is loaded with the start. */
export async function loadScreens(): Promise<Screens> {
  screens ??= await import('@/app/screens');
  return screens;
}

/**
 * A screen that isn't there at the start: `load('CartScreen')`. Its feature's `screens.ts` names the file.
 * Without a connection the customer can try again.
 */
export function load<Name extends ScreenName>(name: Name): ComponentType<ParamsOf<Name>> {
  return function LoadedScreen(params: ParamsOf<Name>) {
    const [state, setState] = useState<'loading' | 'there' | 'failed'>(screens ? 'there' : 'loading');

    useEffect(() => {
      if (state !== 'loading') return;
      loadScreens().then(
        () => setState('there'),
        () => setState('failed'),
      );
    }, [state]);

    const Screen = screens?.[name] as ComponentType<ParamsOf<Name>> | undefined;
    if (Screen) return <Screen {...params} />;
    return <LoadStatus failure="networkError" isLoading={state !== 'failed'} onRetry={() => setState('loading')} />;
  };
}

/** The same for what stands beside the scenes, with `Suspense`: an app that can't load it goes on without it. */
export const lazyScreen = <Name extends ScreenName>(name: Name) =>
  lazy<ComponentType<ParamsOf<Name>>>(() =>
    loadScreens().then(
      (all) => ({ default: all[name] as ComponentType<ParamsOf<Name>> }),
      () => ({ default: () => null }),
    ),
  );
