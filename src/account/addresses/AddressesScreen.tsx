import { FlatList, StyleSheet, View } from 'react-native';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppDispatch } from '@/app/store';
import { NoContent } from '@/ui/kit/NoContent';
import { PullToRefresh } from '@/ui/kit/PullToRefresh';
import { TitleMyAccount } from '@/ui/kit/TitleMyAccount';
import { VemoButton } from '@/ui/kit/VemoButton';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { AddressRow } from './AddressRow';
import { FormType } from './address.state';
import { clearDataAddress } from './addresses.state';
import { useAddresses } from './useAddresses';

function NewAddressButton() {
  const dispatch = useAppDispatch();
  const open = () => {
    // An app that was closed while an address was being changed still holds it.
    dispatch(clearDataAddress());
    RouteManager.route(RouteManager.address, { formType: FormType.NEW_ADDRESS });
  };
  return (
    <View style={styles.footer}>
      <VemoButton buttonText={strings('button.newAddress')} onPress={open} />
    </View>
  );
}

/** Where the customer's purchases and bills go. */
export function AddressesScreen() {
  const { addresses, ...loading } = useAddresses();
  const isEmpty = addresses.length === 0;
  return (
    <View style={styles.screen}>
      <FlatList
        ListEmptyComponent={<NoContent {...loading} empty={strings('addresses.emptyList')} />}
        ListHeaderComponent={
          <>
            <TitleMyAccount containerStyle={styles.title} title={strings('title.shippingAddress')} />
            {loading.failure && !isEmpty ? (
              <View style={styles.failure}>
                <NoContent {...loading} isLine />
              </View>
            ) : null}
          </>
        }
        contentContainerStyle={styles.list}
        data={addresses}
        keyExtractor={({ address_id }) => String(address_id)}
        refreshControl={<PullToRefresh onRefresh={loading.onRetry} refreshing={loading.isLoading && !isEmpty} />}
        renderItem={({ item }) => <AddressRow address={item} />}
        style={styles.rest}
      />
      <NewAddressButton />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.white },
  rest: { flex: 1 },
  list: { flexGrow: 1, paddingHorizontal: Style.PADDING },
  title: { width: '100%', marginTop: Style.PADDING_LESS5, marginBottom: Style.PADDING },
  failure: { marginBottom: Style.PADDING_LESS8 },
  footer: { paddingVertical: Style.PADDING_LESS8, paddingHorizontal: Style.PADDING },
});
