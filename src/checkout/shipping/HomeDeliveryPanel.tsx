/*
 * Lets the customer choose a saved address or enter a new one, then a delivery time and comments.
 * The choice and the typed values live in CheckoutReducer, not in the components: AddressOption
 * dispatches chooseAddress, and HomeDeliveryPanel shows NewAddressForm when addressSelected
 * becomes NEW_ADDRESS_ID. If the store delivers to a single postal code, that code both filters
 * the saved addresses and locks the field in the form. The time slots come from the delivery quote
 * in the same state.
 */
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { AddressFields } from '@/account/addresses/AddressFields';
import { getAddressLines } from '@/account/addresses/addresses.rules';
import { selectOnlyDeliveryPostcode } from '@/account/session/session.rules';
import { type Id, isSameId } from '@/api/parser';
import { useStoreTheme } from '@/app/bars/useStoreTheme';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { getZoneDescription } from '@/catalog/cart/cart.rules';
import { setCheckoutState } from '@/checkout/checkout/checkout.state';
import { CheckBoxItem } from '@/ui/forms/CheckBoxItem';
import { CheckBoxIcon } from '@/ui/forms/CheckBoxIcon';
import { Touchable } from '@/ui/kit/Touchable';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { ButtonSize, SizeType, Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { textColorOn } from '@/ui/theme/textColors';
import { DeliveryCommentsForm } from './DeliveryCommentsForm';
import { StepTitle } from './StepTitle';
import { TimeSlots } from './TimeSlots';
import { NEW_ADDRESS_ID, chooseAddress } from './shipping.actions';

/** Shows the backend's description of the delivery zone. */
function ZoneDescription() {
  // The text is derived from the cart, so it can change with the cart. An empty description
  // renders nothing, which avoids an empty colored box.
  const text = useAppSelector(({ CartReducer }) => getZoneDescription(CartReducer.cart));
  if (!text) return null;
  return (
    <View style={styles.zone}>
      <VemoText color={textColorOn(Colors.second)} size="small">
        {text}
      </VemoText>
    </View>
  );
}

/**
 * Shows the first line in bold and joins the others with line breaks in small text. An option with
 * a single line, such as the one for a new address, gets no second text.
 */
function AddressOption({ id, lines: [first, ...others] }: { id: Id; lines: readonly string[] }) {
  const dispatch = useAppDispatch();
  const { textColor } = useStoreTheme();
  // The selector returns a boolean, so a new choice re-renders just the options whose state
  // changes: the old one and the new one.
  const isChosen = useAppSelector(({ CheckoutReducer }) => isSameId(CheckoutReducer.addressSelected, id));
  return (
    <Touchable
      accessibilityRole="radio"
      aria-checked={isChosen}
      onPress={() => dispatch(chooseAddress(id))}
      style={[styles.address, isChosen && { borderColor: textColor }]}
    >
      <CheckBoxIcon
        checkedColor={textColor}
        checkedIcon="circle"
        isChecked={isChosen}
        isDisabled={false}
        uncheckedIcon="circle-o"
      />
      <View style={styles.lines}>
        <VemoText fontWeight="600">{first}</VemoText>
        {others.length > 0 && <VemoText size="small">{others.join('\n')}</VemoText>}
      </View>
    </Touchable>
  );
}

/**
 * Passes the whole checkout state to AddressFields as its form, so the names of the address fields
 * must match keys of CheckoutReducer. Since the values are kept there, unmounting the form doesn't
 * by itself discard them.
 */
function NewAddressForm() {
  const dispatch = useAppDispatch();
  const checkout = useAppSelector(({ CheckoutReducer }) => CheckoutReducer);
  // An empty string means that there is no restriction. With a code such as '35002' the field
  // can't be edited, because another code would lie outside the delivery area.
  const isPostalCodeLocked = useAppSelector(selectOnlyDeliveryPostcode) !== '';
  const { safeAddress } = checkout;
  return (
    <View style={styles.form}>
      <AddressFields
        error={checkout.error}
        form={checkout}
        isPostalCodeLocked={isPostalCodeLocked}
        onChange={(prop, value) => dispatch(setCheckoutState({ prop, value }))}
        onChooseProvince={(id) => dispatch(setCheckoutState({ prop: 'province', value: id }))}
        province={checkout.province}
        provinceField="province"
      />
      <CheckBoxItem
        onPress={() => dispatch(setCheckoutState({ prop: 'safeAddress', value: !safeAddress }))}
        text={strings('button.saveThisNewAddressInMyAddressBook')}
        value={safeAddress}
      />
    </View>
  );
}

/** Returns the saved addresses. If the store delivers to one postal code only, returns those with that one. */
function useDeliverableAddresses() {
  // Every saved address, before the restriction is applied.
  const addresses = useAppSelector(({ AddressesReducer }) => AddressesReducer.data);
  const only = useAppSelector(selectOnlyDeliveryPostcode);
  // The comparison is strict: with '35002' as the only code, an address with '38001' is dropped.
  // The result may be empty, but the panel still offers the option for a new address. The memo
  // keeps the same array until the addresses or the code change.
  return useMemo(() => (only ? addresses.filter(({ postcode }) => postcode === only) : addresses), [addresses, only]);
}

export function HomeDeliveryPanel() {
  const addresses = useDeliverableAddresses();
  // Selecting just this boolean keeps the panel from rendering again on each keystroke in the
  // form, which changes other fields of the same state.
  const isNew = useAppSelector(({ CheckoutReducer }) => CheckoutReducer.addressSelected === NEW_ADDRESS_ID);
  // May be falsy while there is no quote. The fallback to an empty object below then gives
  // TimeSlots undefined slots instead of throwing.
  const quote = useAppSelector(({ CheckoutReducer }) => CheckoutReducer.delivery);
  return (
    <>
      <StepTitle
        subtitle={strings('checkout.selectAddress', { index: 1 })}
        title={strings('checkout.titleDeliveryAddress')}
      />
      <ZoneDescription />
      <View accessibilityRole="radiogroup">
        {addresses.map((address) => (
          <AddressOption id={address.address_id} key={address.address_id} lines={getAddressLines(address)} />
        ))}
        <AddressOption id={NEW_ADDRESS_ID} lines={[strings('checkout.labelNewAddress')]} />
      </View>
      {isNew && <NewAddressForm />}
      <TimeSlots
        quote={quote}
        slots={(quote || {}).timeslots}
        title={strings('checkout.selectDeliveryTime', { index: 2 })}
      />
      <DeliveryCommentsForm />
    </>
  );
}

/**
 * The address border is gray by default; AddressOption overrides its color with the store's text
 * color when the option is chosen.
 */
const styles = StyleSheet.create({
  zone: {
    marginBottom: Style.PADDING_LESS8,
    padding: Style.PADDING_LESS8,
    borderRadius: SizeType.BORDER_RADIUS,
    backgroundColor: Colors.second,
  },
  address: {
    minHeight: ButtonSize.BUTTON_60,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Style.PADDING_LESS8,
    marginBottom: Style.PADDING_LESS5,
    padding: Style.PADDING_LESS8,
    borderWidth: 1,
    borderColor: Colors.grayLineSoft,
    borderRadius: SizeType.BORDER_RADIUS,
  },
  lines: { flex: 1, gap: 2 },
  form: { marginTop: Style.PADDING_LESS8 },
});
