/*
 * Loads the shops if there are none, shows those with in-shop services on a map, and leads to the
 * current shop in two ways. A chosen marker opens the callout, whose button selects that shop. A
 * search filters the shops in the store and opens the list, which shows the result. Until shops
 * are there, the load status takes the place of the map, but the search field stays usable.
 */
import { useEffect, useMemo } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useLoad } from '@/api/useLoad';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { MapView, type Region } from '@/platform/maps';
import { localAssets } from '@/ui/assets';
import { FloatingButton } from '@/ui/kit/FloatingButton';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { ShopMapCallout } from './ShopMapCallout';
import { ShopMapSearch } from './ShopMapSearch';
import { selectShopAndOpenServices } from './currentShop.actions';
import { showLocationError } from './position.actions';
import { hasMapMoved } from './region.rules';
import { fetchShopsIfEmpty } from './shop.actions';
import { setClearFilterShop } from './shop.state';
import { filterShop } from './shopSearch.actions';
import { getShopW540 } from './shops.rules';
import { useOwnSearch } from './useOwnSearch';
import { useShopMap } from './useShopMap';

/** Map of the shops with in-shop services, where the customer chooses the current shop. */
export function ShopMapScreen() {
  const dispatch = useAppDispatch();
  const loading = useLoad(fetchShopsIfEmpty);
  // The unfiltered list decides between load status and map. If shops exist but none has services,
  // the map appears without markers.
  const data = useAppSelector(({ ShopReducer }) => ShopReducer.data);
  const shops = useMemo(() => getShopW540(data), [data]);
  // position is also handed to the search below, and locateCustomer gets showLocationError on a
  // tap, so that a failure is reported to a customer who asked to be located.
  const { chosen, position, isLocating, locateCustomer, map } = useShopMap(shops, {
    marker: localAssets.icMarkerVemo,
    span: 0.2,
  });
  // Clears the filter when the screen opens. void drops the result of dispatch, because an effect
  // may return nothing but a cleanup function.
  useEffect(() => void dispatch(setClearFilterShop()), [dispatch]);
  useOwnSearch();

  const search = () => {
    Keyboard.dismiss();
    // With no shops there is nothing to search, so the button loads them again. The search doesn't
    // continue after that: the customer has to tap once more.
    if (data.length === 0) return loading.onRetry();
    // Has to come before the route change, since the list opened without parameters doesn't search
    // by itself.
    dispatch(filterShop({ position, inStoreOnly: true }));
    return RouteManager.route(RouteManager.shopMapDetail);
  };

  const onMove = (region: Region) => {
    // The map may report a region without a real move, and that must not close the keyboard while
    // the customer types. map.onMove still gets each report, because this handler replaces the one
    // that comes with the map props.
    if (hasMapMoved(region, map.region)) Keyboard.dismiss();
    map.onMove(region);
  };

  return (
    <View style={styles.screen}>
      <ShopMapSearch onSearch={search} />
      {data.length === 0 ? (
        <LoadStatus {...loading} empty={strings('shop.emptyList')} />
      ) : (
        <View style={styles.map}>
          <MapView {...map} onMove={onMove} />
          <View style={styles.position}>
            <FloatingButton
              accessibilityLabel={strings('shop.nearYou')}
              backgroundColor={Colors.white}
              imageIcon={localAssets.icMyLocation}
              isBusy={isLocating}
              onPress={() => locateCustomer(showLocationError)}
            />
          </View>
        </View>
      )}
      {chosen && (
        <ShopMapCallout
          onPress={() => dispatch(selectShopAndOpenServices(chosen))}
          shop={chosen}
          title={strings('checkout.error.selectShop')}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.white },
  map: { flex: 1 },
  position: { position: 'absolute', right: Style.PADDING_LESS8, bottom: Style.PADDING },
});
