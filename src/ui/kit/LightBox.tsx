import type { ReactNode } from 'react';
import { Animated, KeyboardAvoidingView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { useLowWindow } from './useLowWindow';

type LightBoxProps = {
  /** What it is about, for screen readers. */
  name?: string;
  /** From `useFade`, which also closes it. */
  opacity: Animated.Value;
  /** How dark the app gets beneath it. */
  shade?: number;
  /** It stands at the lower edge, as wide as the screen. */
  isSheet?: boolean;
  /** Of the box. */
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

const dialog = { role: 'dialog', 'aria-modal': true } as const;

/** A box above the dimmed app, and above an open keyboard. */
export const LightBox = ({ name, opacity, shade = 0.8, isSheet = false, style, children }: LightBoxProps) => {
  const isLow = useLowWindow();
  return (
    <Animated.View
      {...dialog}
      aria-label={name}
      style={[styles.layer, { opacity, backgroundColor: `rgba(0, 0, 0, ${shade})` }]}
    >
      <KeyboardAvoidingView behavior="padding" style={[styles.room, isSheet && styles.edge]}>
        <View style={[styles.box, isSheet ? styles.sheet : styles.card, style, isLow && styles.low]}>{children}</View>
      </KeyboardAvoidingView>
    </Animated.View>
  );
};

const styles = StyleSheet.create({
  layer: { flex: 1 },
  room: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  edge: { justifyContent: 'flex-end' },
  box: { backgroundColor: Colors.white },
  card: { width: Style.DEVICE_WIDTH / 1.1, maxHeight: '90%', borderRadius: 10 },
  sheet: { width: '100%' },
  low: { minHeight: 0, maxHeight: '100%' },
});
