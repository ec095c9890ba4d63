/*
 * Renders one radio row per delivery method, with a labeled divider between neighbors. The list
 * holds no selection of its own: it compares each method's key with `chosen` and reports a press
 * through `onChoose`, so a row only changes once the parent passes a new `chosen`.
 */
import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Shipping, ShippingMethod } from '@/checkout/checkout/checkout.rules';
import { Glyph } from '@/ui/assets';
import { CheckBoxIcon } from '@/ui/forms/CheckBoxIcon';
import { LabeledDivider } from '@/ui/kit/LabeledDivider';
import { TOUCH_SIZE, Touchable } from '@/ui/kit/Touchable';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { SizeType, Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';

type DeliveryMethodOption = { method: ShippingMethod; text: string; isDisabled?: boolean };

type DeliveryMethodRowProps = DeliveryMethodOption & { isChosen: boolean; onPress: () => void };

function DeliveryMethodRow({ method, text, isDisabled = false, isChosen, onPress }: DeliveryMethodRowProps) {
  // Shared by the glyph, the text and the checked icon. White is readable only on the darker
  // background that `styles.chosen` sets.
  const color = isChosen ? Colors.white : TextColors.quiet;
  // Later styles override earlier ones, so `chosen` must follow `row` to replace its colors. A row
  // can be chosen and disabled at once.
  return (
    <Touchable
      accessibilityRole="radio"
      aria-checked={isChosen}
      disabled={isDisabled}
      onPress={onPress}
      style={[styles.row, isChosen && styles.chosen, isDisabled && styles.disabled]}
    >
      <Glyph color={color} name={method.icon} size={20} />
      <VemoText center color={color} styles={styles.text}>
        {text}
      </VemoText>
      <CheckBoxIcon
        checkedColor={color}
        checkedIcon="circle"
        isChecked={isChosen}
        isDisabled={isDisabled}
        uncheckedIcon="circle-o"
      />
    </Touchable>
  );
}

type DeliveryMethodListProps = {
  methods: readonly DeliveryMethodOption[];
  /**
   * If empty or undefined, it equals no method's key, and no row is checked.
   */
  chosen?: Shipping | '';
  onChoose: (method: ShippingMethod) => void;
};

/** Radio buttons for the delivery methods. */
export const DeliveryMethodList = ({ methods, chosen, onChoose }: DeliveryMethodListProps) => (
  <View accessibilityRole="radiogroup">
    {methods.map((item, index) => (
      <Fragment key={item.method.method}>
        {index > 0 && <LabeledDivider>{strings('checkout.letterO')}</LabeledDivider>}
        <DeliveryMethodRow {...item} isChosen={item.method.method === chosen} onPress={() => onChoose(item.method)} />
      </Fragment>
    ))}
  </View>
);

/**
 * The border is 2 wide in both states and only changes color, so choosing a row doesn't shift the
 * layout. `minHeight` lets a row grow when its text wraps.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: TOUCH_SIZE,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Style.PADDING_LESS5,
    paddingHorizontal: Style.PADDING_LESS0,
    paddingVertical: 4,
    borderWidth: 2,
    borderColor: Colors.grayLineSoft,
    borderRadius: SizeType.BORDER_RADIUS,
    backgroundColor: Colors.white,
  },
  chosen: { borderColor: Colors.neutralLightGrey2, backgroundColor: Colors.neutralLightGrey2 },
  disabled: { opacity: 0.5 },
  text: { flex: 1 },
});
