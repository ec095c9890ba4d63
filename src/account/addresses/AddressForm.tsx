/*
 * Connects the address fields, the two checkboxes for default addresses and the save button to the
 * `AddressReducer` state. An edit is dispatched and comes back through the selector, so nothing is
 * kept locally, and the parent has to fill and clear that state. Saving passes the whole state to
 * `onSave`, which decides how to send it.
 */
import { Keyboard, StyleSheet, View } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { CheckBoxItem } from '@/ui/forms/CheckBoxItem';
import { WrongFieldsNote } from '@/ui/forms/WrongFieldsNote';
import { TitleMyAccount } from '@/ui/kit/TitleMyAccount';
import { VemoButton } from '@/ui/kit/VemoButton';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { AddressFields } from './AddressFields';
import { chooseProvince } from './address.actions';
import { type AddressState, setNewAddressState } from './address.state';

/**
 * `onSave` gets the complete state, including `error` and `isLoading`, not only the data of the
 * address.
 */
type AddressFormProps = { title: string; onSave: (form: AddressState) => void };

/** Form for a new or changed address. */
export function AddressForm({ title, onSave }: AddressFormProps) {
  const dispatch = useAppDispatch();
  const form = useAppSelector(({ AddressReducer }) => AddressReducer);
  const { isDefaultBilling, isDefaultShipping } = form;
  // Uses the state of the latest render, which contains the edits dispatched before it. The
  // keyboard closes first, so it doesn't cover the errors or dialogs that saving can lead to.
  const save = () => {
    Keyboard.dismiss();
    onSave(form);
  };

  // The checkboxes send the opposite of the value on display, so a press on `false` stores `true`.
  // The note about wrong fields appears as soon as `error` is set, and the fields get the same
  // object.
  return (
    <>
      <TitleMyAccount containerStyle={styles.title} title={title} />
      <AddressFields
        error={form.error}
        form={form}
        onChange={(prop, value) => dispatch(setNewAddressState({ prop, value }))}
        onChooseProvince={(id) => dispatch(chooseProvince(id))}
        province={form.provinceValue}
        provinceField="provinceValue"
      />
      {form.error && <WrongFieldsNote style={styles.error} />}
      <VemoButton
        buttonStyle={styles.button}
        buttonText={strings('button.save')}
        loading={form.isLoading}
        onPress={save}
      />
      <View style={styles.defaults}>
        <CheckBoxItem
          onPress={() => dispatch(setNewAddressState({ prop: 'isDefaultBilling', value: !isDefaultBilling }))}
          text={strings('placeholder.checkBoxDefaultBilling')}
          value={isDefaultBilling}
        />
        <CheckBoxItem
          onPress={() => dispatch(setNewAddressState({ prop: 'isDefaultShipping', value: !isDefaultShipping }))}
          text={strings('placeholder.checkBoxDefaultShipping')}
          value={isDefaultShipping}
        />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  title: { width: '100%', marginTop: Style.PADDING_LESS5, marginBottom: Style.PADDING },
  error: { marginTop: Style.PADDING_LESS5 },
  button: { marginTop: Style.PADDING_LESS8 },
  defaults: { marginTop: Style.PADDING_LESS5 },
});
