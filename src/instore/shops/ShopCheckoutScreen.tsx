import { useEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AlertManager } from '@/app/alerts/AlertManager';
import { useClose } from '@/app/router/useClose';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { setShop } from '@/checkout/shipping/shipping.actions';
import { type MapMarker, MapView, type Region } from '@/platform/maps';
import { localAssets } from '@/ui/assets';
import { MapCloseButton } from '@/ui/kit/MapCloseButton';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import { ShopMapCallout } from './ShopMapCallout';
import { findCustomer } from './position.actions';
import { ISLANDS, around, closeTo } from './region.rules';
import type { Shop } from './shop.state';
import { getPickupShops, positionOf } from './shops.rules';

/** How many degrees are shown around a shop, or around the customer. */
const SPAN = 0.5;

/** The shops at which an order can be collected, on a map. */
export function ShopCheckoutScreen() {
  const dispatch = useAppDispatch();
  const close = useClose();
  const shops = useAppSelector(({ ShopReducer }) => ShopReducer.data);
  const isSale = useAppSelector(({ AppReducer }) => AppReducer.blackFridayStore);
  const showsCustomer = useAppSelector(({ UserExtraInfoReducer }) => UserExtraInfoReducer.acceptLocation);
  const [{ region, chosen }, setView] = useState<{ region: Region; chosen?: Shop }>({ region: ISLANDS });

  useEffect(() => {
    // Whoever looks at a shop by then stays there.
    dispatch(findCustomer((position) => setView((view) => (view.chosen ? view : { region: around(position, SPAN) }))));
  }, [dispatch]);

  const markers = useMemo(
    () =>
      getPickupShops(shops, isSale).flatMap((shop): MapMarker[] => {
        const position = positionOf(shop);
        if (!position) return [];
        const onPress = () => setView((view) => ({ region: closeTo(position, SPAN, view.region), chosen: shop }));
        return [{ id: shop.id, position, name: shop.name, picture: localAssets.icMarker, onPress }];
      }),
    [isSale, shops],
  );

  const choose = ({ id }: Shop) => {
    AlertManager.singleAlert(strings('title.customerUpdated'));
    dispatch(setShop(id));
    close();
  };

  return (
    <View style={styles.screen}>
      <MapView
        markers={markers}
        onMove={(moved) => setView((view) => ({ ...view, region: moved }))}
        region={region}
        showsCustomer={showsCustomer}
      />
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
