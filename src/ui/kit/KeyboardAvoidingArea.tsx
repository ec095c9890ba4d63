import { type ReactNode, useRef, useState } from 'react';
import { KeyboardAvoidingView, Platform, StyleSheet, View, type ViewInstance } from 'react-native';

type KeyboardAvoidingAreaProps = {
  children: ReactNode;
  /** The room that a band under the list keeps free at the phone's edge. The band comes up, too, and needs none there. */
  bandInset?: number;
};

/**
 * Ends above the phone's keyboard, wherever on the screen it begins. On iOS the lists inside do it by themselves, with
 * `automaticallyAdjustKeyboardInsets`.
 */
export function KeyboardAvoidingArea({ children, bandInset }: KeyboardAvoidingAreaProps) {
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
        enabled={Platform.OS === 'android' || bandInset !== undefined}
        keyboardVerticalOffset={top - (bandInset ?? 0)}
        style={styles.fill}
      >
        {children}
      </KeyboardAvoidingView>
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
