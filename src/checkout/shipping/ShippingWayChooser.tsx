import { StyleSheet, View } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { shippingMethods } from '@/checkout/checkout/checkout.rules';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { StepTitle } from './StepTitle';
import { WayList } from './WayList';
import { chooseMethod } from './shipping.actions';
import { showsMethodPrice } from './slotPrice.rules';

/** The ways in which the order can reach the customer. */
export function ShippingWayChooser() {
  const dispatch = useAppDispatch();
  const checkout = useAppSelector(({ CheckoutReducer }) => CheckoutReducer);
  const showsPrice = useAppSelector(showsMethodPrice);
  const ways = shippingMethods.flatMap((method) => {
    const { active, carrier_title = '', price = '' } = checkout[method.quote] || {};
    return active ? [{ method, text: `${carrier_title} ${showsPrice ? price : ''}` }] : [];
  });
  return (
    <View style={styles.chooser}>
      <StepTitle title={strings('checkout.titleChooseShipping')} />
      <WayList chosen={checkout.shippingMethod} onChoose={(method) => dispatch(chooseMethod(method))} ways={ways} />
    </View>
  );
}

const styles = StyleSheet.create({
  chooser: { paddingBottom: Style.PADDING, borderBottomWidth: 1, borderBottomColor: Colors.grayLineSoft },
});
