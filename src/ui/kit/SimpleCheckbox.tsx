/*
 * Draws a check box row in which box, title and content form a single touch target. It holds no
 * state: a press only calls `onPressCheckbox`, and the box changes when the caller passes a new
 * `isActive`. Being disabled takes precedence over being active in the colors of both box and
 * title.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { TOUCH_SIZE, Touchable } from './Touchable';
import { VemoSpacer } from './VemoSpacer';
import { VemoText } from './VemoText';

type SimpleCheckboxProps = {
  title?: string;
  /** True if the box is checked. Default: false. */
  isActive?: boolean;
  /**
   * Also hides the tick of an active box: the tick is white, and a disabled box has no fill behind
   * it.
   */
  isDisabled?: boolean;
  onPressCheckbox?: () => void;
  /**
   * With content, the box is aligned with the top of the row instead of its middle.
   */
  children?: ReactNode;
};

const textColor = (isActive: boolean, isDisabled: boolean) => {
  if (isDisabled) return TextColors.quiet;
  return isActive ? Colors.primary : Colors.black;
};

const Tick = () => (
  <Svg height={14} viewBox="0 0 14 14" width={14}>
    <Path d="M2.5 7.5 5.7 10.7 11.5 3.8" fill="none" stroke={Colors.white} strokeLinecap="round" strokeWidth={2} />
  </Svg>
);

/** Check box with a title, and with optional content below it. */
export const SimpleCheckbox = ({
  title = '',
  isActive = false,
  isDisabled = false,
  onPressCheckbox,
  children,
}: SimpleCheckboxProps) => (
  <Touchable
    accessibilityRole="checkbox"
    aria-checked={isActive}
    disabled={isDisabled}
    onPress={onPressCheckbox}
    style={[styles.row, children ? styles.top : undefined]}
  >
    <View style={[styles.box, isActive && styles.active, isDisabled && styles.disabled]}>
      {isActive && !isDisabled && <Tick />}
    </View>
    <VemoSpacer horizontal />
    <View style={styles.content}>
      {title ? <VemoText color={textColor(isActive, isDisabled)}>{title}</VemoText> : null}
      {children}
    </View>
  </Touchable>
);

/**
 * `disabled` must follow `active` in the box's style list, because its transparent background has
 * to replace the filled one.
 */
const styles = StyleSheet.create({
  row: { minHeight: TOUCH_SIZE, flexDirection: 'row', alignItems: 'center', paddingVertical: 6 },
  top: { alignItems: 'flex-start' },
  box: {
    width: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderRadius: 2,
    borderColor: Colors.primary,
  },
  active: { backgroundColor: Colors.primary },
  disabled: { borderColor: TextColors.quiet, backgroundColor: 'transparent' },
  content: { flex: 1 },
});
