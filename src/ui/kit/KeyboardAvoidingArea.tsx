import { type ReactNode, useRef, useState } from 'react';
import { KeyboardAvoidingView, Platform, StyleSheet, View, type ViewInstance } from 'react-native';

type KeyboardAvoidingAreaProps = {
  children: ReactNode;
  /**
   * Bottom inset that a footer inside the area adds, in points. It isn't needed above the keyboard. Setting it also
   * moves the footer above the keyboard on iOS.
   */
  footerInset?: number;
};

/**
 * Keeps its content above the keyboard, wherever the area is on the screen. On iOS, lists inside do this themselves
 * with `automaticallyAdjustKeyboardInsets`.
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
