import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AboveKeyboard } from '@/ui/kit/AboveKeyboard';
import { FloatingCloseButton } from '@/ui/kit/FloatingCloseButton';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

type FormPageProps = {
  children: ReactNode;
  /** A scene without a bar gets the bar's close cross. */
  hasBar?: boolean;
};

/** A page whose fields stay clear of the keyboard, and whose buttons work while it is open. */
export function FormPage({ children, hasBar = true }: FormPageProps) {
  const { top, bottom } = useSafeAreaInsets();
  return (
    <View style={styles.page}>
      <AboveKeyboard>
        <ScrollView
          automaticallyAdjustKeyboardInsets
          contentContainerStyle={[
            styles.content,
            { paddingTop: hasBar ? 0 : top + Style.NAV_BAR_HEIGHT, paddingBottom: bottom + Style.PADDING },
          ]}
          keyboardShouldPersistTaps="handled"
        >
          {children}
        </ScrollView>
      </AboveKeyboard>
      {hasBar ? null : (
        <FloatingCloseButton containerStyle={[styles.close, { top }]} imageStyle={{ tintColor: Colors.primary }} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.white },
  // Where the bars have theirs.
  close: {
    width: '15%',
    minWidth: 44,
    height: Style.NAV_BAR_HEIGHT,
    padding: 0,
    alignItems: 'center',
    justifyContent: 'center',
  },
  content: { flexGrow: 1, paddingHorizontal: Style.PADDING },
});
