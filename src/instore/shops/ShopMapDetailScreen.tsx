import { useEffect } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useLoad } from '@/api/useLoad';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { localAssets } from '@/ui/assets';
import { NoContent } from '@/ui/kit/NoContent';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { Ink } from '@/ui/theme/ink';
import type { ShopMapDetailParams } from '../scenes';
import { ShopTileRow } from './ShopTileRow';
import { enterShop } from './currentShop.actions';
import { loadMissingShops } from './shop.actions';
import type { Shop } from './shop.state';
import { findCrowds } from './shopSearch.actions';
import { getShopFastPass, getShopW540 } from './shops.rules';

/** The shops that a search has found: the customer chooses the one they are in, or the one whose affluence they want. */
export function ShopMapDetailScreen({ isFastPass = false, isCurrentPosition = false }: ShopMapDetailParams) {
  const dispatch = useAppDispatch();
  const { bottom } = useSafeAreaInsets();
  const loading = useLoad(loadMissingShops);
  const { data, dataShopFilter, isTheFilterApplied } = useAppSelector(({ ShopReducer }) => ShopReducer);
  const isKnown = data.length > 0;

  useEffect(() => {
    if (!isFastPass || !isKnown) return undefined;
    let isAwaited = true;
    dispatch(findCrowds(isCurrentPosition, () => isAwaited));
    return () => {
      isAwaited = false;
    };
  }, [dispatch, isCurrentPosition, isFastPass, isKnown]);

  const select = (shop: Shop) =>
    isFastPass
      ? RouteManager.route(RouteManager.fastPassAffluence, { otherShop: shop, loadOtherShop: true })
      : dispatch(enterShop(shop));

  const empty = isTheFilterApplied ? strings('shop.emptyList') : undefined;
  return (
    <FlatList
      ListEmptyComponent={isKnown ? <NoContent empty={empty} /> : <NoContent {...loading} />}
      ListHeaderComponent={
        <VemoText accessibilityRole="header" color={Ink.accent} fontWeight="600" size="h5">
          {strings('shop.storeListing')}
        </VemoText>
      }
      contentContainerStyle={[styles.content, { paddingBottom: Style.PADDING + bottom }]}
      data={isFastPass ? getShopFastPass(dataShopFilter) : getShopW540(dataShopFilter)}
      keyExtractor={({ id }) => id}
      renderItem={({ item }) => (
        <ShopTileRow marker={localAssets.icMarkerList} onSelect={() => select(item)} shop={item} />
      )}
      style={styles.page}
    />
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.white },
  content: { flexGrow: 1, gap: Style.PADDING_LESS8, padding: Style.PADDING },
});
