import type { ReactNode } from 'react';
import { Animated, KeyboardAvoidingView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { useIsLowWindow } from './useIsLowWindow';
import { useSidePadding } from './useSidePadding';

type LightBoxProps = {
  /** Name for screen readers. */
  name?: string;
  /** Animated opacity from `useLightBoxFade`, which also closes the light box. */
  opacity: Animated.Value;
  /** Opacity of the black overlay between app and box, from 0 to 1. Default: 0.8. */
  overlayOpacity?: number;
  /** Shows the box at the bottom, as wide as the screen. Default: false. */
  isSheet?: boolean;
  /** Style of the box. */
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

const dialogProps = { role: 'dialog', 'aria-modal': true } as const;

/** Modal box over the dimmed app. The keyboard doesn't cover it. */
export const LightBox = ({ name, opacity, overlayOpacity = 0.8, isSheet = false, style, children }: LightBoxProps) => {
  const isLow = useIsLowWindow();
  const sides = useSidePadding();
  return (
    <Animated.View
      {...dialogProps}
      aria-label={name}
      style={[styles.layer, { opacity, backgroundColor: `rgba(0, 0, 0, ${overlayOpacity})` }]}
    >
      <KeyboardAvoidingView behavior="padding" style={[styles.room, sides, isSheet && styles.edge]}>
        <View style={[styles.box, isSheet ? styles.sheet : styles.card, style, isLow && styles.low]}>{children}</View>
      </KeyboardAvoidingView>
    </Animated.View>
  );
};

const styles = StyleSheet.create({
  layer: { flex: 1 },
  room: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  edge: { justifyContent: 'flex-end' },
  box: { maxWidth: '100%', backgroundColor: Colors.white },
  card: { width: Style.DEVICE_WIDTH / 1.1, maxHeight: '90%', borderRadius: 10 },
  sheet: { width: '100%' },
  low: { minHeight: 0, maxHeight: '100%' },
});
