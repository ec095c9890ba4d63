/*
 * Renders two text inputs whose values live in CheckoutReducer, and builds their common props in
 * one place.
 */
import { useAppDispatch, useAppSelector } from '@/app/store';
import { setCheckoutState } from '@/checkout/checkout/checkout.state';
import { TextInputSimple } from '@/ui/forms/TextInputSimple';
import { useFocusNextField } from '@/ui/forms/useFocusNextField';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import { StepTitle } from './StepTitle';

/**
 * These names double as keys of the checkout state, because onValueChange passes them on as prop.
 * A renamed field must be renamed there too.
 */
type PickupPersonFieldName = 'namePickupOrder' | 'phone';

/** Asks for the name and phone number of the person who collects the order. */
export function PickupPersonForm() {
  const dispatch = useAppDispatch();
  const { error, namePickupOrder, phone } = useAppSelector(({ CheckoutReducer }) => CheckoutReducer);
  // The order matches the order on the screen, so that focus moves from the name to the phone.
  const chain = useFocusNextField('namePickupOrder', 'phone');
  // Both fields get the same error object. The spread of chain comes first, so the props listed
  // after it win if names clash.
  const getFieldProps = (name: PickupPersonFieldName) => ({
    ...chain(name),
    error,
    occludeInRecording: true,
    onValueChange: (prop: PickupPersonFieldName, value: string) => dispatch(setCheckoutState({ prop, value })),
    textColor: Colors.neutralBlack,
  });
  return (
    <>
      <StepTitle subtitle={strings('checkout.pickUpTheOrder', { index: 3 })} />
      <TextInputSimple
        {...getFieldProps('namePickupOrder')}
        autoCapitalize="words"
        autoComplete="name"
        label={strings('placeholder.name')}
        value={namePickupOrder}
      />
      <TextInputSimple {...getFieldProps('phone')} label={`${strings('placeholder.phone')} *`} value={phone} />
    </>
  );
}
