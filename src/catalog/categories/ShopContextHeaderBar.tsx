/*
 * Shows a bar of shortcuts whose buttons depend on the store the customer is in and on what is
 * enabled. The state decides which buttons appear, their color, and whether a button enters or
 * leaves a special store. All of them are drawn by one shared cell, which handles the spinner and
 * the layout for large text.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { isCorrivela, isLoggedIn } from '@/account/session/session.rules';
import { RouteManager, openHome } from '@/app/router/RouteManager';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { checkBlackFriday } from '@/campaigns/blackFriday/blackFriday.actions';
import { exitOfCorrivela, openCorrivela } from '@/checkout/corrivela/corrivelaMode.actions';
import { Glyph, type GlyphName } from '@/ui/assets';
import { Loading } from '@/ui/kit/Loading';
import { Touchable } from '@/ui/kit/Touchable';
import { useIsLargeText } from '@/ui/kit/useIsLargeText';
import { VemoText } from '@/ui/kit/VemoText';
import { type PlainTextKey, strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { getBuyingPlaceName } from './categories.rules';

/**
 * The label is a text key, not a finished text: the cell translates it with `strings`.
 */
type BarCellProps = {
  glyph: GlyphName;
  label: PlainTextKey;
  /**
   * Colors the glyph, the spinner and the label. With the default accent color, the label uses the
   * normal text color instead.
   */
  color?: string;
  /** True while a request is pending. The button then shows a spinner and ignores taps. */
  isBusy?: boolean;
  onPress: () => void;
  children?: ReactNode;
};

/**
 * Shared by the glyph, the spinner and the space around them, so a cell keeps its size when it
 * becomes busy.
 */
const GLYPH_SIZE = 20;

/**
 * `useIsLargeText` is a hook, so it must run at each render. It may stand to the left of `&&`, but
 * not to the right, where it could be skipped.
 */
const BarCell = ({ glyph, label, color = TextColors.accent, isBusy = false, onPress, children }: BarCellProps) => (
  <Touchable
    accessibilityRole="button"
    aria-busy={isBusy}
    disabled={isBusy}
    onPress={onPress}
    style={[styles.cell, useIsLargeText() && styles.half]}
  >
    <View style={styles.glyph}>
      {isBusy ? (
        <Loading color={color} isDecoration size={GLYPH_SIZE} />
      ) : (
        <Glyph color={color} name={glyph} size={GLYPH_SIZE} />
      )}
    </View>
    <VemoText center color={color === TextColors.accent ? TextColors.text : color} size="smaller">
      {strings(label)}
    </VemoText>
    {children}
  </Touchable>
);

/**
 * Opens the postal code screen without its login button. Choosing a delivery zone there ends at
 * the home screen instead of returning to this bar.
 */
const openPostalCodeScreen = () =>
  RouteManager.route(RouteManager.postalCode, {
    showLoginButton: false,
    onPressLogin: RouteManager.pop,
    onSelectDeliveryZoneEnd: openHome,
  });

/**
 * Shows the place as a chip under the label. The name is an empty string if no place is known, and
 * the chip is then left out. A long name is cut to one line.
 */
function BuyingForCell() {
  const place = useAppSelector(getBuyingPlaceName);
  return (
    <BarCell glyph="location-pin" label="button.buyingFor" onPress={openPostalCodeScreen}>
      {place ? (
        <View style={styles.chip}>
          <VemoText color={Colors.white} fontWeight="700" numberOfLines={1} size="smaller">
            {place}
          </VemoText>
        </View>
      ) : null}
    </BarCell>
  );
}

/** Buttons for the postal code, the delivery time slots, and the other online stores. */
export function ShopContextHeaderBar() {
  const dispatch = useAppDispatch();
  const { blackFridayStore, blackFridayEnabled, corrivelaAccessible, timeslotActive } = useAppSelector(
    ({ AppReducer }) => AppReducer,
  );
  // Decides more than the color: it hides the place cell, and turns the truck button into an exit.
  // That button shows even if `corrivelaAccessible` is false, so that customers can always leave.
  const isRestricted = useAppSelector(isCorrivela);
  // Blocks further taps while the store is being opened, so a second tap can't start another
  // request.
  const isOpeningCorrivela = useAppSelector(({ CorrivelaReducer }) => CorrivelaReducer.isLoadingCorrivela);
  const isCustomer = useAppSelector(isLoggedIn);
  // Time slots need a customer. Others are sent to the login scene with `getSchedules`, which
  // tells it what they came for.
  const openTimeSlots = () =>
    isCustomer
      ? RouteManager.route(RouteManager.scheduleReservation)
      : RouteManager.route(RouteManager.authScene, { getSchedules: true });
  // Must be `undefined` and not null in the normal store, because only `undefined` lets the
  // default color of `BarCell` apply.
  const storeColor = isRestricted ? TextColors.accentOrange : undefined;
  return (
    <View style={styles.bar}>
      {!isRestricted && !blackFridayStore && <BuyingForCell />}
      {timeslotActive && (
        <BarCell color={storeColor} glyph="clock" label="title.scheduleReservation" onPress={openTimeSlots} />
      )}
      {(corrivelaAccessible || isRestricted) && (
        <BarCell
          color={storeColor}
          glyph="truck"
          isBusy={isOpeningCorrivela}
          label={isRestricted ? 'title.corrivelaExit' : 'title.corrivela'}
          onPress={() => void dispatch(isRestricted ? exitOfCorrivela() : openCorrivela())}
        />
      )}
      {(blackFridayStore || blackFridayEnabled) && (
        <BarCell
          glyph="fire"
          label={blackFridayStore ? 'blackFriday.exitBlackFriday' : 'blackFriday.enterBlackFriday'}
          onPress={() => dispatch(checkBlackFriday())}
        />
      )}
    </View>
  );
}

/**
 * With large text, `half` comes after `cell` in the style list and overrides the zero basis of
 * `flex: 1`. Two cells then fill a line, and `flexWrap` moves a third to the next one, where it
 * grows to the full width.
 */
const styles = StyleSheet.create({
  glyph: { minWidth: GLYPH_SIZE, minHeight: GLYPH_SIZE },
  bar: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: Colors.lightGrey,
  },
  cell: { flex: 1, alignItems: 'center', gap: 4, paddingHorizontal: 4, paddingVertical: Style.PADDING_LESS7 },
  half: { flexBasis: '50%' },
  chip: {
    maxWidth: '100%',
    paddingHorizontal: 8,
    paddingVertical: 1,
    borderRadius: 9,
    backgroundColor: Colors.primary,
  },
});
