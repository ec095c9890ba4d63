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
import { useIsLowWindow } from '@/ui/kit/useIsLowWindow';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { ScrollToFieldContext } from './useScrollToError';

type FormPageProps = {
  children: ReactNode;
  /**
   * Stays above the form, or scrolls with it in a low window. It can't contain text fields: moving one closes the
   * keyboard.
   */
  header?: ReactNode;
  /** Stays below the form, or scrolls with it in a low window. It can't contain text fields. */
  footer?: ReactNode;
  /** Number of the current page, for forms with several. A new page starts at its top. */
  page?: number;
  /** `false` for a scene without a navigation bar: the page then has its own close button. Default: true. */
  hasBar?: boolean;
  /** Color of the page. Default: white. */
  backgroundColor?: string;
  /** Pull to refresh: a `PullToRefresh` element. */
  refreshControl?: ScrollViewProps['refreshControl'];
};

/** Keeps a field's label and error message visible when the page scrolls to the field. In points. */
const SPACE_ABOVE_FIELD = 50;

/**
 * Scrolling page for a form. Keeps fields above the keyboard, and scrolls to the first error after a submit. Buttons
 * react to the first tap, even if the keyboard is open.
 */
export function FormPage({
  children,
  header,
  footer,
  page,
  hasBar = true,
  backgroundColor = Colors.white,
  refreshControl,
}: FormPageProps) {
  const isLow = useIsLowWindow();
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
    <View style={[styles.page, { backgroundColor }]}>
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
            <ScrollToFieldContext value={scrollTo}>{children}</ScrollToFieldContext>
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
  page: { flex: 1 },
  // Same position as a close button at the right end of a navigation bar.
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
  // Negative margins make header and footer as wide as the screen.
  header: { marginHorizontal: -Style.PADDING },
  footer: { marginTop: 'auto', marginHorizontal: -Style.PADDING },
});
