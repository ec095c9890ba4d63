/*
 * Lays out the pages about an order's result: an optional picture, a heading and the caller's
 * content scroll, while two buttons stay in a footer below. The caller decides the first button;
 * the second one goes to the home page. On opening, the title is passed to the screen reader and
 * the focus moves to the heading. Colors that the caller doesn't give come from the current
 * store's theme.
 */
import { type ReactNode, useEffect, useRef } from 'react';
import { Image, type ImageSourcePropType, ScrollView, StyleSheet, View, type ViewInstance } from 'react-native';
import { useStoreTheme } from '@/app/bars/useStoreTheme';
import { openHome } from '@/app/router/RouteManager';
import { useScreenReaderMessage } from '@/app/router/useScreenReaderMessage';
import { focusField } from '@/platform/focus';
import { StickyFooter } from '@/ui/kit/StickyFooter';
import { ButtonType, VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

type ResultPageProps = {
  /**
   * Decorative: it is hidden from screen readers, so the title has to carry the meaning.
   */
  image?: ImageSourcePropType;
  title: string;
  /** Default: the text color of the current store. */
  titleColor?: string;
  children: ReactNode;
  /** Text of the first button. The second one is always "Continue shopping". */
  buttonText: string;
  /**
   * Affects the first button only; the customer can still leave with the second one.
   */
  isButtonLoading?: boolean;
  onPress: () => void;
};

/** Page of the checkout about the result of an order, with two buttons. */
export function ResultPage({
  image,
  title,
  titleColor,
  children,
  buttonText,
  isButtonLoading,
  onPress,
}: ResultPageProps) {
  const theme = useStoreTheme();
  const heading = useRef<ViewInstance>(null);
  useScreenReaderMessage(title);
  // Runs once, after the first render. A later change of the title doesn't move the focus again.
  useEffect(() => {
    // Move the focus to the heading. Otherwise it may end up on a button that leaves the page.
    if (heading.current) focusField(heading.current);
  }, []);
  // The footer is outside the scroll view, so long content can't push the buttons off the screen.
  // The heading needs `accessible` and `tabIndex` to be able to take the focus.
  return (
    <View style={styles.screen}>
      <ScrollView contentContainerStyle={styles.list}>
        {image ? <Image aria-hidden source={image} style={styles.picture} /> : null}
        <View style={styles.content}>
          <View accessibilityRole="header" accessible ref={heading} style={styles.title} tabIndex={0}>
            <VemoText center color={titleColor ?? theme.textColor} fontWeight="700" size="h4">
              {title}
            </VemoText>
          </View>
          {children}
        </View>
      </ScrollView>
      <StickyFooter paddingHorizontal={Style.PADDING}>
        <VemoButton
          buttonStyle={styles.white}
          buttonText={buttonText}
          loading={isButtonLoading}
          onPress={onPress}
          type={ButtonType.OUTLINED}
        />
        <VemoButton buttonColor={theme.button} buttonText={strings('button.continueShopping')} onPress={openHome} />
      </StickyFooter>
    </View>
  );
}

/**
 * The picture's height follows from its width: 400 wide gives 80 high. `height: undefined` stops
 * the image's own height from overriding the ratio.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.white },
  list: { flexGrow: 1, paddingBottom: Style.PADDING },
  picture: { width: '100%', height: undefined, aspectRatio: 5 },
  content: { paddingHorizontal: Style.PADDING },
  title: { marginVertical: Style.PADDING },
  white: { backgroundColor: Colors.white },
});
