import { useEffect, useState } from 'react';
import { StyleSheet, Switch, type SwitchProps, View } from 'react-native';
import { Colors } from '@/ui/theme/colors';
import { TOUCH_SIZE } from './Touchable';
import { IGNORES_TAPS_FOR } from './usePress';

/** Browsers take the thumb's colour from a property of their own. */
const thumb = { thumbColor: Colors.white, activeThumbColor: Colors.white };
const track = { false: Colors.switchTrackOff, true: Colors.second };

type VemoSwitchProps = Pick<SwitchProps, 'disabled' | 'onValueChange' | 'value'> & { 'aria-label'?: string };

/** Ignores taps when it has just appeared. `usePress` can't do that: phones turn a switch before the app hears of it. */
export function VemoSwitch(props: VemoSwitchProps) {
  const [isReady, setIsReady] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsReady(true), IGNORES_TAPS_FOR);
    return () => clearTimeout(timer);
  }, []);
  return (
    <View style={[styles.area, !isReady && styles.untouchable]}>
      {/* Phones know a switch's name by this property alone. */}
      <Switch {...thumb} accessibilityLabel={props['aria-label']} trackColor={track} {...props} />
    </View>
  );
}

const styles = StyleSheet.create({
  area: { minWidth: TOUCH_SIZE, minHeight: TOUCH_SIZE, alignItems: 'center', justifyContent: 'center' },
  untouchable: { pointerEvents: 'none' },
});
