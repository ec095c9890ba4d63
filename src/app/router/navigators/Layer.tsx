import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { sceneMark } from '@/platform/focus';

type LayerProps = { isShown: boolean; isFocused?: boolean; children: ReactNode };

/** A scene among others in the same place. One that isn't shown stays as it is. */
export function Layer({ isShown, isFocused = isShown, children }: LayerProps) {
  return (
    <View {...sceneMark} aria-hidden={!isFocused} style={[StyleSheet.absoluteFill, !isShown && styles.hidden]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ hidden: { display: 'none' } });
