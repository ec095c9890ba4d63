/*
 * Shows the configured information and starts the deletion. The configuration in the store
 * supplies the message and the questions, which scroll together, while the button stays below
 * them. A press dispatches `deleteAccount`, which asks for a confirmation if configured, sends the
 * request and reports the result.
 */
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useClose } from '@/app/router/useClose';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { TitleMyAccount } from '@/ui/kit/TitleMyAccount';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { AccountConfigHelper } from '../AccountConfigHelper';
import { DeleteAccountButton } from './DeleteAccountButton';
import { FAQAccordion } from './FAQAccordion';
import { deleteAccount } from './deleteAccount.actions';
import { getFrequentQuestions } from './deleteAccount.rules';

/** Information about deleting the account, and the button to delete it. */
export function DeleteAccountScreen() {
  const dispatch = useAppDispatch();
  // Handed to the thunk, which runs it when the dialog closes, and only if the customer is still
  // logged in after the deletion.
  const close = useClose();
  // Added to the normal padding, so the button stays clear of the system's area at the bottom
  // edge.
  const { bottom } = useSafeAreaInsets();
  const config = useAppSelector(({ AppReducer }) => AppReducer.removeCustomer);
  // Set through `setBusy` while the queued deletion runs.
  const isLoading = useAppSelector(({ DeleteAccountReducer }) => DeleteAccountReducer.isLoading);
  return (
    <View style={[styles.screen, { paddingBottom: bottom + Style.PADDING }]}>
      <FAQAccordion
        faq={getFrequentQuestions(config)}
        header={
          <View style={styles.header}>
            <TitleMyAccount containerStyle={styles.title} title={strings('title.deleteAccount')} />
            <VemoText>{AccountConfigHelper.getMessage(config)}</VemoText>
          </View>
        }
      />
      <DeleteAccountButton isLoading={isLoading} onPress={() => dispatch(deleteAccount(close))} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, gap: Style.PADDING, paddingHorizontal: Style.PADDING, backgroundColor: Colors.white },
  header: { gap: Style.PADDING, marginVertical: Style.PADDING },
  title: { width: '100%' },
});
