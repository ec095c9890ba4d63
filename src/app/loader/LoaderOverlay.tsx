/*
 * Keeps the wrapped app mounted and lays a half-transparent cover with a spinner over it while the
 * loader flag in the store is set. One flag drives the cover, the inert props and the spoken
 * message, so the three can't disagree.
 */
import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useScreenReaderMessage } from '@/app/router/useScreenReaderMessage';
import { useAppSelector } from '@/app/store';
import { inertProps } from '@/ui/kit/inertProps';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';

/** Dims the app and blocks it for touch, keyboard and screen reader users between `showLoader` and `hideLoader`. */
export function LoaderOverlay({ children }: { children: ReactNode }) {
  const isLoading = useAppSelector(({ GlobalLoaderReducer }) => GlobalLoaderReducer.isLoading);
  useScreenReaderMessage(isLoading ? strings('global.loading') : undefined);
  // The children keep their place in the tree in both states, so showing or hiding the loader
  // doesn't remount them.
  return (
    <>
      <View style={styles.app} {...(isLoading ? inertProps : undefined)}>
        {children}
      </View>
      {isLoading && (
        <View aria-modal style={styles.cover}>
          <ActivityIndicator accessibilityLabel={strings('global.loading')} color={Colors.primary} size="large" />
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  app: { flex: 1 },
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.3)',
  },
});
