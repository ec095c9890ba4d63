import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { type ShippingMethod, shippingMethods } from '@/checkout/checkout/checkout.rules';
import { Glyph } from '@/ui/assets';
import { CheckMark } from '@/ui/forms/CheckMark';
import { Touchable } from '@/ui/kit/Touchable';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { ButtonSize, SizeType, Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { Ink } from '@/ui/theme/ink';
import { StepTitle } from './StepTitle';
import { chooseMethod, showsMethodPrice } from './shipping.actions';

function Separator() {
  return (
    <View style={styles.separator}>
      <View style={styles.line} />
      <VemoText color={Ink.quiet} size="small">
        {strings('checkout.letterO')}
      </VemoText>
      <View style={styles.line} />
    </View>
  );
}

function CheckoutShippingItem({ method }: { method: ShippingMethod }) {
  const dispatch = useAppDispatch();
  const isChosen = useAppSelector(({ CheckoutReducer }) => CheckoutReducer[method.checkBox]);
  const { carrier_title = '', price = '' } =
    useAppSelector(({ CheckoutReducer }) => CheckoutReducer[method.quote]) || {};
  const showsPrice = useAppSelector(showsMethodPrice);
  const color = isChosen ? Colors.white : Ink.quiet;
  return (
    <Touchable
      accessibilityRole="radio"
      aria-checked={isChosen}
      onPress={() => dispatch(chooseMethod(method))}
      style={[styles.way, isChosen && styles.chosen]}
    >
      <Glyph color={color} name={method.icon} size={20} />
      <VemoText center color={color} styles={styles.text}>
        {`${carrier_title} ${showsPrice ? price : ''}`}
      </VemoText>
      <CheckMark
        checkedColor={color}
        checkedIcon="circle"
        isChecked={isChosen}
        isDisabled={false}
        uncheckedIcon="circle-o"
      />
    </Touchable>
  );
}

/** The ways in which the order can reach the customer. */
export function ShippingWayChooser() {
  const checkout = useAppSelector(({ CheckoutReducer }) => CheckoutReducer);
  const offered = shippingMethods.filter(({ quote }) => (checkout[quote] || {}).active);
  return (
    <View style={styles.chooser}>
      <StepTitle title={strings('checkout.titleChooseShipping')} />
      <View accessibilityRole="radiogroup">
        {offered.map((method, index) => (
          <Fragment key={method.method}>
            {index > 0 && <Separator />}
            <CheckoutShippingItem method={method} />
          </Fragment>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  chooser: { paddingBottom: Style.PADDING, borderBottomWidth: 1, borderBottomColor: Colors.grayLineSoft },
  separator: { flexDirection: 'row', alignItems: 'center', gap: Style.PADDING_LESS5, paddingVertical: 6 },
  line: { flex: 1, height: 1, backgroundColor: Colors.grayLineSoft },
  way: {
    minHeight: ButtonSize.BUTTON_60,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Style.PADDING_LESS5,
    paddingHorizontal: Style.PADDING_LESS0,
    paddingVertical: 6,
    borderWidth: 2,
    borderColor: Colors.grayLineSoft,
    borderRadius: SizeType.BORDER_RADIUS,
    backgroundColor: Colors.white,
  },
  chosen: { borderColor: Colors.neutralLightGrey2, backgroundColor: Colors.neutralLightGrey2 },
  text: { flex: 1 },
});
