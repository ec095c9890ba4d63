import { type ReactNode, useCallback, useEffect, useRef } from 'react';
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
import { useLowWindow } from '@/ui/kit/useLowWindow';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { ScrollToField } from './useScrollToError';

type FormPageProps = {
  children: ReactNode;
  /** Stays above the form, or scrolls with it in a low window. It can't have fields: moving would close the keyboard. */
  header?: ReactNode;
  /** The same below the form. */
  footer?: ReactNode;
  /** Identifies the page of a form that has several. Each starts at its top. */
  page?: number;
  /** A scene without a bar gets the bar's close cross. */
  hasBar?: boolean;
  /** For what can be pulled down to be loaded anew. */
  refreshControl?: ScrollViewProps['refreshControl'];
};

/** Room for what stands over a field: its label, and the error on its edge. */
const SPACE_ABOVE_FIELD = 50;

/**
 * A page whose fields stay clear of the keyboard, and whose buttons work while it is open. It goes to the first field that
 * a submit finds wrong.
 */
export function FormPage({ children, header, footer, page, hasBar = true, refreshControl }: FormPageProps) {
  const isLow = useLowWindow();
  const { top, bottom } = useSafeAreaInsets();
  const list = useRef<ScrollViewInstance>(null);
  const content = useRef<ViewInstance>(null);
  const scrollTo = useCallback((field: ViewInstance) => {
    if (content.current)
      field.measureLayout(content.current, (_x, y) => list.current?.scrollTo({ y: y - SPACE_ABOVE_FIELD }));
  }, []);
  const shownPage = useRef(page);
  useEffect(() => {
    if (page !== shownPage.current) list.current?.scrollTo({ y: 0, animated: false });
    shownPage.current = page;
  }, [page]);
  return (
    <View style={styles.page}>
      {isLow ? null : header}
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
              {
                paddingTop: hasBar ? 0 : top + Style.NAV_BAR_HEIGHT,
                paddingBottom: isLow && footer ? 0 : bottom + Style.PADDING,
              },
            ]}
          >
            {isLow && header ? <View style={styles.header}>{header}</View> : null}
            <ScrollToField value={scrollTo}>{children}</ScrollToField>
            {isLow && footer ? <View style={styles.footer}>{footer}</View> : null}
          </View>
        </ScrollView>
      </KeyboardAvoidingArea>
      {isLow ? null : footer}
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
  // As wide as the screen.
  header: { marginHorizontal: -Style.PADDING },
  footer: { marginTop: 'auto', marginHorizontal: -Style.PADDING },
});
