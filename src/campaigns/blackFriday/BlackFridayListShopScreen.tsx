import { FlatList, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import { BlackFridayShopRow } from './BlackFridayShopRow';
import { type BlackFridayShop, setBlackFridayState } from './blackFriday.state';
import { enterInBlackFriday } from './blackFriday.actions';

/** Shops of the seasonal sale in the chosen city. Choosing one enters the sale. */
export function BlackFridayListShopScreen() {
  const dispatch = useAppDispatch();
  const { bottom } = useSafeAreaInsets();
  const shops = useAppSelector(({ BlackFridayReducer }) => BlackFridayReducer.dataBlackFridayShopFilter);

  const select = (value: BlackFridayShop) => {
    dispatch(setBlackFridayState({ prop: 'shopSelect', value }));
    dispatch(enterInBlackFriday());
  };

  return (
    <FlatList
      ListEmptyComponent={<LoadStatus empty={strings('shop.emptyList')} />}
      contentContainerStyle={[styles.content, { paddingBottom: bottom }]}
      data={shops}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) => <BlackFridayShopRow onSelect={select} shop={item} />}
      style={styles.page}
    />
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: Colors.white }, content: { flexGrow: 1 } });
