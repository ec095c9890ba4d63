import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { TOUCH_SIZE } from '@/ui/kit/Touchable';
import { useIsLowWindow } from '@/ui/kit/useIsLowWindow';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

type BarFrameProps = {
  children: ReactNode;
  height?: number;
  /** Whether there is a thin line below the bar. */
  line?: boolean;
};

/** Background of a navigation bar. Leaves space for the phone's status bar. */
export function BarFrame({ children, height = Style.NAV_BAR_HEIGHT, line = false }: BarFrameProps) {
  const { top } = useSafeAreaInsets();
  const minHeight = useIsLowWindow() ? TOUCH_SIZE : height;
  return (
    <View style={[styles.area, { paddingTop: top }, line && styles.line]}>
      <View style={[styles.row, { minHeight }]}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  area: { backgroundColor: Colors.white },
  row: { flexDirection: 'row', alignItems: 'center' },
  line: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: Colors.lightGrey },
});
