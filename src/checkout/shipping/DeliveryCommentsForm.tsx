/*
 * Shows a multiline text field whose text lives in the checkout state: each change is dispatched
 * to the store, and the new value comes back through the selector. The component keeps no copy, so
 * the comment outlasts its unmounting.
 */
import { Keyboard, StyleSheet } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { setCheckoutState } from '@/checkout/checkout/checkout.state';
import { TextInputSimple } from '@/ui/forms/TextInputSimple';
import { strings } from '@/ui/texts';
import { InputSize, Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

/** Lets the customer leave a comment for the delivery or pickup. */
export function DeliveryCommentsForm() {
  const dispatch = useAppDispatch();
  const comments = useAppSelector(({ CheckoutReducer }) => CheckoutReducer.comments);
  return (
    <TextInputSimple
      containerStyle={styles.comments}
      field="comments"
      multiline
      onSubmitting={Keyboard.dismiss}
      onValueChange={(prop, value) => dispatch(setCheckoutState({ prop, value }))}
      placeholder={strings('placeholder.addDeliveryObservation')}
      returnKey="done"
      style={styles.area}
      textColor={Colors.neutralBlack}
      value={comments}
    />
  );
}

/**
 * The height is fixed at twice that of `INPUT_50`, so the field doesn't grow with its text.
 */
const styles = StyleSheet.create({
  comments: { marginTop: Style.PADDING3 },
  area: { height: 2 * InputSize.INPUT_50 },
});
