import { type ComponentType, useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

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
    return (
      <View style={styles.page}>
        {state === 'failed' ? (
          <>
            <VemoText center>{strings('global.messageWithoutInternetApp')}</VemoText>
            <VemoButton buttonText={strings('button.retry')} onPress={() => setState('loading')} />
          </>
        ) : (
          <ActivityIndicator color={Colors.primary} size="large" />
        )}
      </View>
    );
  };
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: Style.PADDING, padding: Style.PADDING1 },
});
