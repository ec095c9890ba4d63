/*
 * Draws the cart's header, with a close button, a title for screen readers and, if a logged-in
 * customer has products in the cart, two labelled buttons that dispatch cart actions. The screen
 * passes in the id of the open line, which goes on to the action that adds products to lists. The
 * bar's theme supplies the colors of the icons and of the close button.
 */
import { StyleSheet, Text, View } from 'react-native';
import { isLoggedIn } from '@/account/session/session.rules';
import type { Id } from '@/api/parser';
import { BarButton } from '@/app/bars/BarButton';
import { BarFrame } from '@/app/bars/BarFrame';
import { BarCloseButton } from '@/app/bars/BarCloseButton';
import { useStoreTheme } from '@/app/bars/useStoreTheme';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { Glyph } from '@/ui/assets';
import type { GlyphName } from '@/ui/assets/glyphSets';
import { ScreenReaderText } from '@/ui/kit/ScreenReaderText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { confirmEmptyingCart } from './cartLine.actions';
import { addCartToLists } from './cartScreen.actions';
import { getCartItems } from './cart.rules';

type LabelledButtonProps = { icon: GlyphName; label: string; onPress: () => void };

/**
 * The label goes to `BarButton` as well as into the visible text, which is cut after two lines.
 */
function LabelledButton({ icon, label, onPress }: LabelledButtonProps) {
  const theme = useStoreTheme();
  return (
    <BarButton label={label} onPress={onPress} style={styles.button}>
      <Glyph color={theme.textColor} name={icon} size={Style.FONT_SIZE_TITLE} />
      <Text numberOfLines={2} style={styles.label}>
        {label}
      </Text>
    </BarButton>
  );
}

type CartNavBarProps = {
  /** Line whose panel is open. */
  openLineId?: Id;
};

/** Header of the cart screen, with buttons that add the cart's products to a list and that empty the cart. */
export function CartNavBar({ openLineId }: CartNavBarProps) {
  const dispatch = useAppDispatch();
  const { closeColor } = useStoreTheme();
  // Both conditions matter, because the store can still hold a cart while nobody is logged in.
  // Selecting a boolean rather than the cart means that a changed quantity doesn't render the
  // header again.
  const hasLines = useAppSelector((state) => isLoggedIn(state) && getCartItems(state.CartReducer.cart).length > 0);

  return (
    <BarFrame line>
      <BarCloseButton color={closeColor} />
      <View style={styles.space}>
        <ScreenReaderText accessibilityRole="header">{strings('title.cart')}</ScreenReaderText>
      </View>
      {hasLines && (
        <>
          <LabelledButton
            icon="list"
            label={strings('button.addToLists')}
            onPress={() => void dispatch(addCartToLists(openLineId))}
          />
          <LabelledButton
            icon="trash"
            label={strings('button.clearCart')}
            onPress={() => dispatch(confirmEmptyingCart())}
          />
        </>
      )}
    </BarFrame>
  );
}

/**
 * The empty `space` takes the free width and so pushes the buttons to the end. Buttons and labels
 * may shrink, which lets a long label wrap.
 */
const styles = StyleSheet.create({
  space: { flex: 1 },
  button: { flexShrink: 1, gap: Style.PADDING_LESS5, paddingHorizontal: Style.PADDING_LESS7 },
  label: { flexShrink: 1, paddingVertical: 4, fontSize: Style.FONT_SIZE_SMALL, color: Colors.neutralLightGrey2 },
});
