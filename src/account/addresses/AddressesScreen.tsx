/*
 * Shows the customer's addresses in a list, with a button for a new one fixed below it.
 * `useAddresses` supplies the data and the loading state, and `LoadedList` presents both. The rows
 * handle changes and removal themselves, so no callbacks pass through this screen.
 */
import { StyleSheet, View } from 'react-native';
import { useAppDispatch } from '@/app/store';
import { LoadedList } from '@/ui/kit/LoadedList';
import { TitleMyAccount } from '@/ui/kit/TitleMyAccount';
import { VemoButton } from '@/ui/kit/VemoButton';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { AddressRow } from './AddressRow';
import { openAddressForm } from './address.actions';
import { useAddresses } from './useAddresses';

/**
 * Without an argument, `openAddressForm` starts a new address; a row passes its address to change
 * that one.
 */
function NewAddressButton() {
  const dispatch = useAppDispatch();
  return (
    <View style={styles.footer}>
      <VemoButton buttonText={strings('button.newAddress')} onPress={() => dispatch(openAddressForm())} />
    </View>
  );
}

/** List of the customer's addresses. */
export function AddressesScreen() {
  // Whatever the hook returns besides the addresses goes to the list unchanged as its loading
  // state.
  const { addresses, ...loading } = useAddresses();
  // The button stands outside the list, so it stays in view while the addresses scroll. The ids
  // are numbers, but list keys must be strings.
  return (
    <View style={styles.screen}>
      <LoadedList
        contentStyle={styles.list}
        data={addresses}
        empty={strings('addresses.emptyList')}
        header={<TitleMyAccount containerStyle={styles.title} title={strings('title.shippingAddress')} />}
        keyExtractor={({ address_id }) => String(address_id)}
        loading={loading}
        renderItem={({ item }) => <AddressRow address={item} />}
      />
      <NewAddressButton />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.white },
  list: { paddingHorizontal: Style.PADDING },
  title: { width: '100%', marginTop: Style.PADDING_LESS5, marginBottom: Style.PADDING },
  footer: { paddingVertical: Style.PADDING_LESS8, paddingHorizontal: Style.PADDING },
});
