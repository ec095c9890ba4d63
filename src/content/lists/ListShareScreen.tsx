/*
 * Takes an e-mail address and shares the selected list with it. The address and its error live in
 * the store's form state, which `useListsForm` provides. No list is passed in: the row that opens
 * this screen puts the id in the store first. The button and the keyboard both end in `share`,
 * which hands `close` to the action instead of closing the screen itself.
 */
import { Keyboard, StyleSheet, View } from 'react-native';
import { useClose } from '@/app/router/useClose';
import { useAppDispatch } from '@/app/store';
import { FormPage } from '@/ui/forms/FormPage';
import { TextInputLayoutItem } from '@/ui/forms/TextInputLayoutItem';
import { TitleMyAccount } from '@/ui/kit/TitleMyAccount';
import { useBusy } from '@/ui/kit/useBusy';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { apiPostWishListShare } from './lists.actions';
import { useListsForm } from './useListsForm';
import { useOwnList } from './useOwnList';

/** Sends a list to an e-mail address. */
export function ListShareScreen() {
  const dispatch = useAppDispatch();
  const close = useClose();
  const { form, change } = useListsForm();
  useOwnList();
  const [isSharing, whileSharing] = useBusy();
  const share = () => {
    Keyboard.dismiss();
    // The keyboard's submit key calls `share` too, and the `loading` of the button doesn't block
    // it. Without the check, a second submit during a request would send the list again.
    if (!isSharing) void whileSharing(dispatch(apiPostWishListShare(close)));
  };
  return (
    <FormPage>
      <TitleMyAccount containerStyle={styles.title} title={strings('title.listShare')} />
      <View style={styles.form}>
        <VemoText>{strings('lists.putEmailToShare')}</VemoText>
        <TextInputLayoutItem
          error={form.error}
          field="emailToShare"
          onSubmitting={share}
          onValueChange={change}
          placeholder={strings('placeholder.email')}
          returnKey="done"
          value={form.emailToShare}
        />
        <VemoButton buttonText={strings('button.shareList')} loading={isSharing} onPress={share} />
      </View>
    </FormPage>
  );
}

const styles = StyleSheet.create({
  title: { width: '100%', marginTop: Style.PADDING, marginBottom: Style.PADDING_LESS5 },
  form: { gap: Style.PADDING },
});
