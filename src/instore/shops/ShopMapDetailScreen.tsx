/*
 * Lists the shops that a search has left in the store and lets the customer pick one. Both modes
 * share ShopResults and differ in the filter, the action on a tap and the loading. The picker for
 * the current shop relies on a search made before it opened, while the crowd level picker starts
 * its own search and sorts again when the customer returns to the app.
 */
import { useCallback } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useLoad } from '@/api/useLoad';
import { RouteManager } from '@/app/router/RouteManager';
import { useScreenReaderMessage } from '@/app/router/useScreenReaderMessage';
import { useOnReturnToApp } from '@/app/router/useOnReturnToApp';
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
import { selectShopAndOpenServices } from './currentShop.actions';
import type { Shop } from './shop.state';
import { searchCrowdLevelShops, sortByDistanceIfAllowed } from './shopSearch.actions';
import { getShopFastPass, getShopW540 } from './shops.rules';
import { useIsMounted } from './useIsMounted';

type ShopResultsProps = {
  /** Returns those of the found shops that the customer can choose. */
  filterShops: (found: readonly Shop[]) => Shop[];
  onSelect: (shop: Shop) => void;
  /**
   * Left out by the picker for the current shop, which loads nothing itself.
   */
  loading?: ReturnType<typeof useLoad>;
};

function ShopResults({ filterShops, onSelect, loading }: ShopResultsProps) {
  const { bottom } = useSafeAreaInsets();
  // isTheFilterApplied tells an empty result from a search that hasn't run: the text for an empty
  // list is passed on in the first case alone.
  const { dataShopFilter, isTheFilterApplied } = useAppSelector(({ ShopReducer }) => ShopReducer);
  // Found shops are hidden during loading, so that results of an earlier search don't show up as
  // the new ones. Without a loading object, the filter applies at once.
  const shops = loading?.isLoading ? [] : filterShops(dataShopFilter);
  // Tells screen reader users how many shops are listed after filtering, not how many the search
  // found. An empty list passes undefined, so no count of zero is given.
  useScreenReaderMessage(shops.length > 0 ? strings('shop.found', { count: shops.length }) : undefined);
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
      data={shops}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) => (
        <ShopTileRow marker={localAssets.icMarkerList} onSelect={() => onSelect(item)} shop={item} />
      )}
      style={styles.page}
    />
  );
}

/** Lets the customer choose the current shop. */
function CurrentShopPicker() {
  const dispatch = useAppDispatch();
  return <ShopResults filterShops={getShopW540} onSelect={(shop) => dispatch(selectShopAndOpenServices(shop))} />;
}

/**
 * The whole shop travels in the route parameters; nothing is dispatched here, unlike in the picker
 * for the current shop.
 */
const openCrowdLevel = (shop: Shop) =>
  RouteManager.route(RouteManager.fastPassAffluence, { otherShop: shop, loadOtherShop: true });

/** Lets the customer choose a shop to see how crowded it is. */
function CrowdLevelShopPicker({ isNear }: { isNear: boolean }) {
  const dispatch = useAppDispatch();
  const isMounted = useIsMounted();
  // useCallback keeps the loader the same between renders, with a new one if isNear changes.
  // isMounted goes along so that a late answer can be ignored: a failed location must not open a
  // dialog once the screen has closed.
  const loading = useLoad(useCallback(() => searchCrowdLevelShops(isNear, isMounted), [isNear, isMounted]));
  // Repeats the sorting but not the search, so the list stays in place without a loading state.
  useOnReturnToApp(() => void dispatch(sortByDistanceIfAllowed(isNear, isMounted)));
  return <ShopResults filterShops={getShopFastPass} loading={loading} onSelect={openCrowdLevel} />;
}

/**
 * List of the shops that a search has found. The customer chooses the current shop, or a shop to see how crowded it is.
 */
export const ShopMapDetailScreen = ({ isFastPass = false, isCurrentPosition = false }: ShopMapDetailParams) =>
  isFastPass ? <CrowdLevelShopPicker isNear={isCurrentPosition} /> : <CurrentShopPicker />;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.white },
  content: { flexGrow: 1, gap: Style.PADDING_LESS8, padding: Style.PADDING },
});
