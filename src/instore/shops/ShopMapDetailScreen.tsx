import { useCallback } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useLoad } from '@/api/useLoad';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { localAssets } from '@/ui/assets';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import type { ShopMapDetailParams } from '../scenes';
import { ShopTileRow } from './ShopTileRow';
import { enterShop } from './currentShop.actions';
import type { Shop } from './shop.state';
import { findCrowds } from './shopSearch.actions';
import { getShopFastPass, getShopW540 } from './shops.rules';
import { useIsMounted } from './useIsMounted';

type FoundShopsProps = {
  /** Returns the shops that can be chosen. */
  choose: (found: readonly Shop[]) => Shop[];
  onSelect: (shop: Shop) => void;
  loading?: ReturnType<typeof useLoad>;
};

function FoundShops({ choose, onSelect, loading }: FoundShopsProps) {
  const { bottom } = useSafeAreaInsets();
  const { dataShopFilter, isTheFilterApplied } = useAppSelector(({ ShopReducer }) => ShopReducer);
  return (
    <FlatList
      ListEmptyComponent={
        <LoadStatus {...loading} empty={isTheFilterApplied ? strings('shop.emptyList') : undefined} />
      }
      ListHeaderComponent={
        <VemoText accessibilityRole="header" color={TextColors.accent} fontWeight="600" size="h5">
          {strings('shop.storeListing')}
        </VemoText>
      }
      contentContainerStyle={[styles.content, { paddingBottom: Style.PADDING + bottom }]}
      data={loading?.isLoading ? [] : choose(dataShopFilter)}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) => (
        <ShopTileRow marker={localAssets.icMarkerList} onSelect={() => onSelect(item)} shop={item} />
      )}
      style={styles.page}
    />
  );
}

/** Lets the customer choose the current shop. */
function InStoreShops() {
  const dispatch = useAppDispatch();
  return <FoundShops choose={getShopW540} onSelect={(shop) => dispatch(enterShop(shop))} />;
}

const openAffluence = (shop: Shop) =>
  RouteManager.route(RouteManager.fastPassAffluence, { otherShop: shop, loadOtherShop: true });

/** Lets the customer choose a shop to see how crowded it is. */
function CrowdedShops({ isNear }: { isNear: boolean }) {
  const isOpen = useIsMounted();
  const loading = useLoad(useCallback(() => findCrowds(isNear, isOpen), [isNear, isOpen]));
  return <FoundShops choose={getShopFastPass} loading={loading} onSelect={openAffluence} />;
}

/** Search results. */
export const ShopMapDetailScreen = ({ isFastPass = false, isCurrentPosition = false }: ShopMapDetailParams) =>
  isFastPass ? <CrowdedShops isNear={isCurrentPosition} /> : <InStoreShops />;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.white },
  content: { flexGrow: 1, gap: Style.PADDING_LESS8, padding: Style.PADDING },
});
