import { Keyboard, StyleSheet, View } from 'react-native';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { TextInputLayoutPickerItemPhone } from '@/ui/forms/TextInputLayoutPickerItemPhone';
import { TextInputSimple } from '@/ui/forms/TextInputSimple';
import { useFieldChain } from '@/ui/forms/useFieldChain';
import { TitleMyAccount } from '@/ui/kit/TitleMyAccount';
import { VemoButton } from '@/ui/kit/VemoButton';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { DeleteAccountButton } from '../deleteAccount/DeleteAccountButton';
import { saveProfile } from './accessData.actions';
import { setAccessDataState } from './accessData.state';

type TextField = 'name' | 'surname' | 'email' | 'phone';

/** The customer's name, e-mail address and phone. */
export function AccessDataForm() {
  const dispatch = useAppDispatch();
  const form = useAppSelector(({ AccessDataReducer }) => AccessDataReducer);
  const countries = useAppSelector(({ AppReducer }) => AppReducer.loginConfig?.dataPhoneAllowedCountries);
  const canDelete = useAppSelector(({ AppReducer }) => Boolean(AppReducer.removeCustomer?.enabled));
  const chain = useFieldChain('name', 'surname', 'email', 'phone');
  const text = (field: TextField) => ({
    ...chain(field),
    error: form.error,
    value: form[field],
    textColor: Colors.neutralBlack,
    onValueChange: (prop: TextField, value: string) => dispatch(setAccessDataState({ prop, value })),
  });

  const save = () => {
    Keyboard.dismiss();
    void dispatch(saveProfile());
  };

  return (
    <>
      <TitleMyAccount containerStyle={styles.title} title={strings('myAccount.myAccessData')} />
      <TextInputSimple
        {...text('name')}
        label={`${strings('placeholder.name')} *`}
        occludeInRecording
        placeholder={strings('placeholderTextSimple.name')}
      />
      <TextInputSimple
        {...text('surname')}
        label={`${strings('placeholder.surname')} *`}
        occludeInRecording
        placeholder={strings('placeholderTextSimple.surname')}
      />
      <TextInputSimple
        {...text('email')}
        label={`${strings('placeholder.email')} *`}
        placeholder={strings('placeholderTextSimple.email')}
      />
      <View style={styles.phone}>
        <TextInputLayoutPickerItemPhone
          colorBorderLine={Colors.black}
          containerViewStyle={styles.country}
          data={countries ?? []}
          error={form.error}
          field="phoneCode"
          idSelect={form.phoneCode}
          // Holds the place of a label, so that both boxes stand side by side.
          label=" "
          onChange={(prop, value) => dispatch(setAccessDataState({ prop, value: String(value) }))}
        />
        <TextInputSimple
          {...text('phone')}
          containerStyle={styles.number}
          label={`${strings('placeholder.mobile')} *`}
          occludeInRecording
          placeholder={strings('placeholderTextSimple.phone')}
        />
      </View>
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
  phone: { flexDirection: 'row', alignItems: 'flex-start', gap: Style.PADDING_LESS8 },
  country: { width: 110 },
  number: { flex: 1 },
  button: { marginTop: Style.PADDING_LESS8 },
});
