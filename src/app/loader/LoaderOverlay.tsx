import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useScreenReaderMessage } from '@/app/router/useScreenReaderMessage';
import { useAppSelector } from '@/app/store';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';

/** Dims the app and blocks touches between `showLoader` and `hideLoader`. */
export function LoaderOverlay({ children }: { children: ReactNode }) {
  const isLoading = useAppSelector(({ GlobalLoaderReducer }) => GlobalLoaderReducer.isLoading);
  useScreenReaderMessage(isLoading ? strings('global.loading') : undefined);
  return (
    <>
      {children}
      {isLoading && (
        <View aria-modal style={styles.cover}>
          <ActivityIndicator accessibilityLabel={strings('global.loading')} color={Colors.primary} size="large" />
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.3)',
  },
});
