import { type ComponentType, useEffect, useState } from 'react';
import { NoContent } from '@/ui/kit/NoContent';

/**
 * A screen whose code loads when it is first shown: `load(() => import('./cart/CartScreen'), 'CartScreen')`.
 * Without a connection the customer can try again.
 */
export function load<Name extends string, Params extends object>(
  file: () => Promise<{ [N in Name]: ComponentType<Params> }>,
  name: Name,
): ComponentType<Params> {
  let Loaded: ComponentType<Params> | undefined;

  return function LoadedScreen(params: Params) {
    const [state, setState] = useState<'loading' | 'there' | 'failed'>(Loaded ? 'there' : 'loading');

    useEffect(() => {
      if (state !== 'loading') return;
      file().then(
        (exported) => {
          Loaded = exported[name];
          setState('there');
        },
        () => setState('failed'),
      );
    }, [state]);

    if (Loaded) return <Loaded {...params} />;
    return <NoContent failure="lost" isLoading={state !== 'failed'} onRetry={() => setState('loading')} />;
  };
}
