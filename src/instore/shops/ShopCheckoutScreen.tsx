/*
 * Offers the shops that getPickupShops returns for the current sale flag on a map. When useShopMap
 * reports a chosen shop, the callout appears, and its button stores that shop's id as the pickup
 * shop and closes the screen. The close button leaves without dispatching anything.
 */
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { AlertManager } from '@/app/alerts/AlertManager';
import { useClose } from '@/app/router/useClose';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { setPickupShop } from '@/checkout/shipping/shipping.actions';
import { MapView } from '@/platform/maps';
import { localAssets } from '@/ui/assets';
import { MapCloseButton } from '@/ui/kit/MapCloseButton';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import { ShopMapCallout } from './ShopMapCallout';
import type { Shop } from './shop.state';
import { getPickupShops } from './shops.rules';
import { useShopMap } from './useShopMap';

/** Map where the customer chooses the shop to collect an order from. */
export function ShopCheckoutScreen() {
  const dispatch = useAppDispatch();
  const close = useClose();
  const shops = useAppSelector(({ ShopReducer }) => ShopReducer.data);
  const isSale = useAppSelector(({ AppReducer }) => AppReducer.blackFridayStore);
  // Memoised so that useShopMap gets the same array until the shops or the sale flag change, not a
  // new one on each render.
  const offered = useMemo(() => getPickupShops(shops, isSale), [isSale, shops]);
  const { chosen, map } = useShopMap(offered, { marker: localAssets.icMarker, span: 0.5 });

  const choose = ({ id }: Shop) => {
    // Message, dispatch and close follow each other in one tap; closing doesn't wait for a result
    // of the dispatch.
    AlertManager.singleAlert(strings('title.customerUpdated'));
    dispatch(setPickupShop(id));
    close();
  };

  return (
    <View style={styles.screen}>
      <MapView {...map} />
      {chosen && (
        <ShopMapCallout onPress={() => choose(chosen)} shop={chosen} title={strings('checkout.error.selectShop')} />
      )}
      <MapCloseButton onPress={close} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.white },
});
