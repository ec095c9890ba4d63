/*
 * Connects the personal fields to `AccessDataReducer`: each edit goes to the store, and the new
 * state comes back as the `form` prop. Saving passes no values, because the action finds them in
 * the store. The password form on the same screen uses the same reducer, so one action can see
 * both forms.
 */
import { Keyboard, StyleSheet, View } from 'react-native';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { useFocusNextField } from '@/ui/forms/useFocusNextField';
import { TitleMyAccount } from '@/ui/kit/TitleMyAccount';
import { VemoButton } from '@/ui/kit/VemoButton';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { DeleteAccountButton } from '../deleteAccount/DeleteAccountButton';
import { PersonFields } from '../PersonFields';
import { saveProfile } from './accessData.actions';
import { setAccessDataState } from './accessData.state';

/** Form for the customer's name, e-mail address and phone. */
export function AccessDataForm() {
  const dispatch = useAppDispatch();
  const form = useAppSelector(({ AccessDataReducer }) => AccessDataReducer);
  // False while the configuration is missing, which hides the button for deleting the account.
  const canDelete = useAppSelector(({ AppReducer }) => Boolean(AppReducer.removeCustomer?.enabled));
  // The return key follows this order, so it must match the order in which `PersonFields` draws
  // the inputs.
  const chain = useFocusNextField('name', 'surname', 'email', 'phone');

  // Doesn't wait for the result. Progress comes back through `form.isLoading`, which the button
  // shows.
  const save = () => {
    Keyboard.dismiss();
    void dispatch(saveProfile());
  };

  return (
    <>
      <TitleMyAccount containerStyle={styles.title} title={strings('myAccount.myAccessData')} />
      <PersonFields
        chain={chain}
        form={form}
        onChange={(prop, value) => dispatch(setAccessDataState({ prop, value }))}
      />
      <VemoButton
        buttonStyle={styles.button}
        buttonText={strings('button.save')}
        loading={form.isLoading}
        onPress={save}
      />
      {canDelete && (
        <View style={styles.button}>
          <DeleteAccountButton onPress={() => RouteManager.route(RouteManager.myAccountDeleteAccount)} />
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  title: { width: '100%', marginTop: Style.PADDING_LESS5, marginBottom: Style.PADDING },
  button: { marginTop: Style.PADDING_LESS8 },
});
