import { type ReactNode, useRef, useState } from 'react';
import { KeyboardAvoidingView, Platform, StyleSheet, View, type ViewInstance } from 'react-native';

type KeyboardAvoidingAreaProps = {
  children: ReactNode;
  /**
   * Bottom safe-area padding of a footer in this area, in points. An open keyboard covers this padding. On iOS, the
   * footer only moves above the keyboard if this prop is set.
   */
  footerInset?: number;
};

/**
 * Keeps its content above the keyboard, wherever the area is on the screen. On iOS without `footerInset`, the area does
 * nothing: set `automaticallyAdjustKeyboardInsets` on the list inside.
 */
export function KeyboardAvoidingArea({ children, footerInset }: KeyboardAvoidingAreaProps) {
  const frame = useRef<ViewInstance>(null);
  const [top, setTop] = useState(0);
  return (
    <View
      collapsable={false}
      onLayout={() => frame.current?.measureInWindow((_x, y) => setTop(y))}
      ref={frame}
      style={styles.fill}
    >
      <KeyboardAvoidingView
        behavior="padding"
        enabled={Platform.OS === 'android' || footerInset !== undefined}
        keyboardVerticalOffset={top - (footerInset ?? 0)}
        style={styles.fill}
      >
        {children}
      </KeyboardAvoidingView>
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
