/*
 * Draws a bar with a back control, a title and an optional button on the right. The scene's
 * options and the text size select a render function from each of two tables. Layout events then
 * report the widths of both sides, and the spacers next to the title make up the difference. The
 * widths also go into a map shared by all standard bars, from which the next bar starts.
 */
import { Suspense, useState } from 'react';
import { Image, type LayoutChangeEvent, StyleSheet, Text, View } from 'react-native';
import { RouteManager } from '@/app/router/RouteManager';
import { lazyComponent } from '@/app/router/lazyScreen';
import type { SceneOptions } from '@/app/router/scene';
import { Glyph, localAssets } from '@/ui/assets';
import { useIsLargeText } from '@/ui/kit/useIsLargeText';
import { strings } from '@/ui/texts';
import { Style, Texts } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { BarButton } from './BarButton';
import { BarFrame } from './BarFrame';
import { NavBarRightButtons } from './NavBarRightButtons';
import { renderEmptyButton } from './renderEmptyButton';
import { renderLeftButton } from './renderLeftButton';

const renderLabelledBack = (onPress: () => void) => (
  <BarButton label={strings('title.back')} onPress={onPress} style={styles.text}>
    <Glyph color={TextColors.accent} name="arrow-left" size={Style.FONT_SIZE} />
    <Text style={[Texts.textNormal, Texts.textColorSecond]}>{strings('title.back')}</Text>
  </BarButton>
);

/**
 * Has no visible text, but keeps the same label for screen readers as the back button with text.
 */
const renderShortBack = (onPress: () => void) => (
  <BarButton label={strings('title.back')} onPress={onPress}>
    <Glyph color={TextColors.accent} name="arrow-left" size={Style.ICON_SIZE} />
  </BarButton>
);

/**
 * The keys are the possible values of `control` in `StandardBar`. Each entry is a function that
 * takes the back handler; the empty one ignores it.
 */
const backButtons = {
  labelled: renderLabelledBack,
  short: renderShortBack,
  arrow: renderLeftButton,
  none: renderEmptyButton,
};

/**
 * `text` stays the button's label for screen readers even when only the icon is visible.
 */
function AddButton({ text, onPress }: { text: string; onPress: () => void }) {
  // With large text, the button shows only the plus icon.
  const isLarge = useIsLargeText();
  return (
    <BarButton label={text} onPress={onPress} style={styles.text}>
      {!isLarge && <Text style={[Texts.textNormal, Texts.textColorSecond]}>{text}</Text>}
      <Image source={localAssets.icMore} style={styles.plus} />
    </BarButton>
  );
}

/**
 * Created once at module level, since a call during a render could give a new component type each
 * time and mount the button again.
 */
const OnlyDigitalTicketButton = lazyComponent('OnlyDigitalTicketButton');

/**
 * Functions rather than ready elements, so the texts are looked up at each render and not once
 * when the module loads.
 */
const rightButtons = {
  addCoupon: () => (
    <AddButton
      onPress={() => RouteManager.route(RouteManager.myAccountCouponsAddCouponSelect)}
      text={strings('button.add')}
    />
  ),
  addCard: () => (
    <AddButton
      onPress={() => RouteManager.route(RouteManager.myAccountWalletAddCardType)}
      text={strings('button.addCard')}
    />
  ),
  shopping: () => <NavBarRightButtons />,
  // The side is empty while the component loads. Its width is measured again when the button
  // appears, and the title adjusts then.
  onlyDigitalTicket: () => (
    <Suspense fallback={renderEmptyButton()}>
      <OnlyDigitalTicketButton />
    </Suspense>
  ),
};

/**
 * Last measured widths of the bar's sides. With them, the title of the next bar usually doesn't move after the first
 * render.
 */
const lastWidths = new Map<string, number>();

/**
 * Gives the width of one side, starting from the last one measured under the same key, or from 0
 * if there is none. The map is read for the initial state only, so after a change of `side` in a
 * mounted bar the old width stays until the next layout event.
 */
function useSideWidth(side: string) {
  const [width, setWidth] = useState(lastWidths.get(side) ?? 0);
  const onLayout = ({ nativeEvent }: LayoutChangeEvent) => {
    // The map serves bars mounted later, the state updates this one. Writing to the map alone
    // wouldn't cause a render.
    lastWidths.set(side, nativeEvent.layout.width);
    setWidth(nativeEvent.layout.width);
  };
  return { width, onLayout };
}

type StandardBarProps = {
  title: string;
  canGoBack: boolean;
  onBack: () => void;
  options: Pick<SceneOptions, 'back' | 'flat' | 'right'>;
};

/** Navigation bar with a title in the center. The title moves aside for wide buttons, and wraps. */
export function StandardBar({ title, canGoBack, onBack, options }: StandardBarProps) {
  const { back = 'labelled', flat = false, right } = options;
  // With large text, the back button has no label, to leave space for the title.
  const isLarge = useIsLargeText();
  // Without a scene to go back to, the `back` option has no effect. Large text replaces just
  // 'labelled' by 'short'; an explicit 'arrow' stays.
  const control = canGoBack ? (isLarge && back === 'labelled' ? 'short' : back) : 'none';
  // The key names the kind of button, such as 'left short' or 'right shopping', so that bars with
  // different buttons don't start from each other's widths.
  const leftSide = useSideWidth(`left ${control}`);
  const rightSide = useSideWidth(`right ${right}`);
  // In a bar 400 wide with sides of 80 and 140, the middle has 180. The left spacer gets 60, the
  // right one max(-60, 0) = 0, and the title is centered in the remaining 120, at 80 + 60 + 60 =
  // 200.
  const spacer = (width: number) => <View style={[styles.spacer, { width: Math.max(width, 0) }]} />;
  return (
    <BarFrame line={!flat}>
      <View onLayout={leftSide.onLayout} style={styles.side}>
        {backButtons[control](onBack)}
      </View>
      <View style={styles.middle}>
        {spacer(rightSide.width - leftSide.width)}
        <Text accessibilityRole={title ? 'header' : undefined} numberOfLines={isLarge ? 3 : 2} style={styles.title}>
          {title}
        </Text>
        {spacer(leftSide.width - rightSide.width)}
      </View>
      <View onLayout={rightSide.onLayout} style={styles.side}>
        {right ? rightButtons[right]() : renderEmptyButton()}
      </View>
    </BarFrame>
  );
}

/**
 * The spacers may shrink but the title may not. If the title in a middle of 180 with a spacer of
 * 60 needs 150, the spacer drops to 30 and the title moves off center; it wraps only when it needs
 * more than the whole middle.
 */
const styles = StyleSheet.create({
  side: { alignSelf: 'stretch', flexDirection: 'row', flexShrink: 0 },
  text: { gap: Style.PADDING_LESS4, paddingHorizontal: Style.PADDING_LESS7 },
  plus: { width: Style.FONT_SIZE, height: Style.FONT_SIZE, tintColor: TextColors.accent },
  middle: { flex: 1, flexDirection: 'row' },
  spacer: { flexShrink: 1 },
  title: {
    flexGrow: 1,
    flexShrink: 0,
    maxWidth: '100%',
    paddingHorizontal: Style.PADDING_LESS5,
    paddingVertical: 4,
    textAlign: 'center',
    fontSize: Style.FONT_SIZE,
    fontWeight: '700',
    color: Colors.primaryText,
  },
});
