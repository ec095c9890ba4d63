import { useEffect, useState } from 'react';
import { StyleSheet, Switch, type SwitchProps, View } from 'react-native';
import { Colors } from '@/ui/theme/colors';
import { TOUCH_SIZE } from './Touchable';
import { EARLY_TAP_TIME } from './usePress';

/** Browsers use `activeThumbColor` for a switch that is on. */
const thumbProps = { thumbColor: Colors.white, activeThumbColor: Colors.white };
const trackColors = { false: Colors.grayLine, true: Colors.primary };

type VemoSwitchProps = Pick<SwitchProps, 'disabled' | 'onValueChange' | 'value'> & { 'aria-label'?: string };

/**
 * Switch that ignores taps for a moment after it has appeared. `usePress` can't do that: phones toggle a switch before
 * the app is notified.
 */
export function VemoSwitch(props: VemoSwitchProps) {
  const [isReady, setIsReady] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsReady(true), EARLY_TAP_TIME);
    return () => clearTimeout(timer);
  }, []);
  return (
    // Browsers take the focus from a disabled switch. `restoreLostFocus` returns it when the switch isn't busy any more.
    <View aria-busy={props.disabled} style={[styles.area, !isReady && styles.untouchable]}>
      {/* Phones only take the name for screen readers from `accessibilityLabel`. */}
      <Switch {...thumbProps} accessibilityLabel={props['aria-label']} trackColor={trackColors} {...props} />
    </View>
  );
}

const styles = StyleSheet.create({
  area: { minWidth: TOUCH_SIZE, minHeight: TOUCH_SIZE, alignItems: 'center', justifyContent: 'center' },
  untouchable: { pointerEvents: 'none' },
});
