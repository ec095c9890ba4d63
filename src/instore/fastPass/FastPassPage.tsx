import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

type FastPassPageProps = {
  /** True if the content is centred vertically when it is shorter than the screen. */
  isCentred?: boolean;
  children: ReactNode;
};

export function FastPassPage({ isCentred = false, children }: FastPassPageProps) {
  const { bottom } = useSafeAreaInsets();
  return (
    <ScrollView
      contentContainerStyle={[styles.content, isCentred && styles.centred, { paddingBottom: bottom + Style.PADDING }]}
      style={styles.page}
    >
      {children}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.white },
  content: { flexGrow: 1, gap: Style.PADDING, padding: Style.PADDING },
  centred: { justifyContent: 'center' },
});
