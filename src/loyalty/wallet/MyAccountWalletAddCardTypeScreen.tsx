/*
 * Lists the card types that can be added, as tiles that lead to the choice between scanning and
 * typing. The load puts the types into the store, and the list draws them from there.
 */
import { FlatList, StyleSheet } from 'react-native';
import { useLoad } from '@/api/useLoad';
import { useAppSelector } from '@/app/store';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { TitleMyAccount } from '@/ui/kit/TitleMyAccount';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { CardTypeTile } from './CardTypeTile';
import { apiGetCardTypes } from './wallet.actions';

/** First step of adding a card: its type. */
export function MyAccountWalletAddCardTypeScreen() {
  const types = useAppSelector(({ WalletReducer }) => WalletReducer.cardTypesData);
  // Gives only the state of the request. It is shown while the list is empty, so types that are
  // already in the store stay visible during a new load or after a failed one.
  const loading = useLoad(apiGetCardTypes);

  return (
    <FlatList
      ListEmptyComponent={loading.isLoading || loading.failure ? <LoadStatus {...loading} /> : undefined}
      ListHeaderComponent={<TitleMyAccount containerStyle={styles.title} title={strings('title.addCard')} />}
      contentContainerStyle={styles.content}
      data={types}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) => (
        <CardTypeTile nextScene="myAccountWalletAddCardSelect" style={styles.type} type={item} />
      )}
      style={styles.page}
    />
  );
}

/**
 * About 63% of the screen: a width of 390 gives a tile of 247 by about 165.
 */
const TILE_WIDTH = (Style.DEVICE_WIDTH * 1.9) / 3;

/**
 * Reads TILE_WIDTH as soon as the module loads, so the constant must stay above.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.white },
  content: { flexGrow: 1, gap: Style.PADDING, padding: Style.PADDING },
  title: { width: '100%' },
  type: { alignSelf: 'center', width: TILE_WIDTH, height: TILE_WIDTH / 1.5 },
});
