import { type ReactNode, useCallback, useRef } from 'react';
import {
  ScrollView,
  type ScrollViewProps,
  StyleSheet,
  View,
  type ScrollViewInstance,
  type ViewInstance,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { KeyboardAvoidingArea } from '@/ui/kit/KeyboardAvoidingArea';
import { FloatingCloseButton } from '@/ui/kit/FloatingCloseButton';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { ScrollToField } from './useWrongField';

type FormPageProps = {
  children: ReactNode;
  /** A scene without a bar gets the bar's close cross. */
  hasBar?: boolean;
  /** For what can be pulled down to be loaded anew. */
  refreshControl?: ScrollViewProps['refreshControl'];
};

/** Room for what stands over a field: its label, and the error on its edge. */
const OVER_FIELD = 50;

/**
 * A page whose fields stay clear of the keyboard, and whose buttons work while it is open. It goes to the first field that
 * a submit finds wrong.
 */
export function FormPage({ children, hasBar = true, refreshControl }: FormPageProps) {
  const { top, bottom } = useSafeAreaInsets();
  const list = useRef<ScrollViewInstance>(null);
  const content = useRef<ViewInstance>(null);
  const scrollTo = useCallback((field: ViewInstance) => {
    if (content.current) field.measureLayout(content.current, (_x, y) => list.current?.scrollTo({ y: y - OVER_FIELD }));
  }, []);
  return (
    <View style={styles.page}>
      <KeyboardAvoidingArea>
        <ScrollView
          automaticallyAdjustKeyboardInsets
          contentContainerStyle={styles.fill}
          keyboardShouldPersistTaps="handled"
          ref={list}
          refreshControl={refreshControl}
        >
          <View
            ref={content}
            style={[
              styles.content,
              { paddingTop: hasBar ? 0 : top + Style.NAV_BAR_HEIGHT, paddingBottom: bottom + Style.PADDING },
            ]}
          >
            <ScrollToField value={scrollTo}>{children}</ScrollToField>
          </View>
        </ScrollView>
      </KeyboardAvoidingArea>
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
  fill: { flexGrow: 1 },
  content: { flexGrow: 1, paddingHorizontal: Style.PADDING },
});
