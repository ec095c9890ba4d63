import { FlatList, StyleSheet } from 'react-native';
import { useLoad } from '@/api/useLoad';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { NoContent } from '@/ui/kit/NoContent';
import { TitleMyAccount } from '@/ui/kit/TitleMyAccount';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { ImageCard } from './ImageCard';
import { apiGetCardTypes, chooseCardType, chosenFrom } from './wallet.actions';
import { WalletHelper } from './wallet.rules';
import type { WalletCardType } from './wallet.state';

/** The first step to a new card: its kind. */
export function MyAccountWalletAddCardTypeScreen() {
  const dispatch = useAppDispatch();
  const types = useAppSelector(({ WalletReducer }) => WalletReducer.cardTypesData);
  const loading = useLoad(apiGetCardTypes);

  const choose = (type: WalletCardType) => {
    dispatch(chooseCardType(chosenFrom(type)));
    RouteManager.route(RouteManager.myAccountWalletAddCardSelect);
  };
  return (
    <FlatList
      ListEmptyComponent={loading.isLoading || loading.failure ? <NoContent {...loading} /> : null}
      ListHeaderComponent={<TitleMyAccount containerStyle={styles.title} title={strings('title.addCard')} />}
      contentContainerStyle={styles.content}
      data={types}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) => (
        <ImageCard
          cardType={item.code}
          imageUrl={WalletHelper.getImageUrl(item)}
          name={WalletHelper.getCardName(item)}
          onPress={() => choose(item)}
          style={styles.type}
        />
      )}
      style={styles.page}
    />
  );
}

const WIDTH = (Style.DEVICE_WIDTH * 1.9) / 3;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.white },
  content: { flexGrow: 1, gap: Style.PADDING, padding: Style.PADDING },
  title: { width: '100%' },
  type: { alignSelf: 'center', width: WIDTH, height: WIDTH / 1.5 },
});
