/*
 * Builds the list of delivery methods by pairing the fixed shippingMethods with their quotes in
 * CheckoutReducer. Methods without an active quote are left out, and a message appears if none
 * remain. A press dispatches chooseDeliveryMethod, and the new choice comes back through the
 * state.
 */
import { StyleSheet, View } from 'react-native';
import { shallowEqual } from 'react-redux';
import { type RootState, useAppDispatch, useAppSelector } from '@/app/store';
import { shippingMethods } from '@/checkout/checkout/checkout.rules';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { StepTitle } from './StepTitle';
import { DeliveryMethodList } from './DeliveryMethodList';
import { chooseDeliveryMethod } from './shipping.actions';
import { showsMethodPrice } from './slotPrice.rules';

/**
 * Keeps the order of shippingMethods, so that a quote and its method share an index.
 */
const getQuotes = ({ CheckoutReducer }: RootState) =>
  shippingMethods.map(({ quoteField }) => CheckoutReducer[quoteField]);

/** Lists the delivery methods that the backend offers for this cart. */
export function ShippingWayChooser() {
  const dispatch = useAppDispatch();
  const chosen = useAppSelector(({ CheckoutReducer }) => CheckoutReducer.shippingMethod);
  // getQuotes builds a new array on each call. shallowEqual compares the elements instead, so the
  // component doesn't render again while the quotes are the same.
  const quotes = useAppSelector(getQuotes, shallowEqual);
  const showsPrice = useAppSelector(showsMethodPrice);
  const methods = shippingMethods.flatMap((method, index) => {
    // A falsy quote is replaced by an empty object and so counts as inactive. With the title
    // 'Home' and the price '3,50 €' the text is 'Home 3,50 €'; without prices just the title and a
    // space remain.
    const { active, carrier_title = '', price = '' } = quotes[index] || {};
    return active ? [{ method, text: `${carrier_title} ${showsPrice ? price : ''}` }] : [];
  });
  return (
    <View style={styles.chooser}>
      <StepTitle title={strings('checkout.titleChooseShipping')} />
      {methods.length === 0 && <VemoText>{strings('checkout.shippingNotAvailable')}</VemoText>}
      <DeliveryMethodList
        chosen={chosen}
        onChoose={(method) => dispatch(chooseDeliveryMethod(method))}
        methods={methods}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  chooser: { paddingBottom: Style.PADDING_LESS8, borderBottomWidth: 1, borderBottomColor: Colors.grayLineSoft },
});
