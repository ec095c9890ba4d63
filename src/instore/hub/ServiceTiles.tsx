/*
 * Lays out six service tiles and decides from the store which are available: four depend on the
 * current shop, two on the app's configuration. A press opens a scene directly or dispatches a
 * thunk. The tile for queues differs, as it starts a search that takes time: the same promise goes
 * to `onSearch` and to `useBusy`, which drives that tile's spinner.
 */
import { StyleSheet, View } from 'react-native';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { CouponHelper } from '@/loyalty/coupons/coupons.rules';
import { openCoupons } from '@/loyalty/coupons/openCoupons';
import { localAssets } from '@/ui/assets';
import { useBusy } from '@/ui/kit/useBusy';
import { strings } from '@/ui/texts';
import { withLocationConsent } from '../shops/position.actions';
import { getShopVemoTurnEnabled } from '../shops/shops.rules';
import { ServiceTile } from './ServiceTile';
import { openDigitalTickets, locateAndOpenQueues } from './hub.actions';

type ServiceTilesProps = {
  /** Called with a search for the nearest shop. */
  onSearch: (search: Promise<unknown>) => void;
};

/** Buttons for services that customers use in a shop. */
export function ServiceTiles({ onSearch }: ServiceTilesProps) {
  const dispatch = useAppDispatch();
  // May be missing. The optional chaining below then yields undefined, which `ServiceTile` treats
  // as not enabled.
  const shop = useAppSelector(({ ShopHomeReducer }) => ShopHomeReducer.shop);
  // Reduced to a boolean inside the selector, so the tiles render again only if the answer
  // changes, not whenever the selector meets a new object.
  const hasCoupons = useAppSelector(({ AppReducer }) => Boolean(CouponHelper.getEnabled(AppReducer.kuplaConfig)));
  // Both settings are needed: a wallet that is enabled but not shown in the account leaves the
  // tile grey.
  const hasWallet = useAppSelector(({ AppReducer }) =>
    Boolean(AppReducer.walletEnabled && AppReducer.walletShowInAccount),
  );
  const [isLocating, during] = useBusy();
  // Handed to `withLocationConsent` instead of being called on press, so the spinner starts when
  // this runs.
  const openQueues = () => {
    // Dispatched once and shared. A second dispatch for the spinner would start a second search.
    const search = dispatch(locateAndOpenQueues());
    onSearch(search);
    void during(search);
  };

  // Unavailable services keep their tile, so the others don't change places.
  return (
    <View style={styles.tiles}>
      <ServiceTile
        enabled={shop?.digital_ticket_enabled}
        image={localAssets.icTicketDigital}
        onPress={() => dispatch(openDigitalTickets())}
        title={strings('shopHome.digitalTicketTitle')}
      />
      <ServiceTile
        enabled={hasCoupons}
        image={localAssets.icCoupon}
        onPress={() => dispatch(openCoupons())}
        title={strings('shopHome.coupon')}
      />
      <ServiceTile
        enabled={hasWallet}
        image={localAssets.icCards}
        onPress={() => RouteManager.route(RouteManager.myAccountWallet)}
        title={strings('shopHome.cardsVelmarket')}
      />
      <ServiceTile
        enabled={shop?.wifi_enabled}
        image={localAssets.icWifi}
        onPress={() => RouteManager.route(RouteManager.wifi)}
        title={strings('shopHome.wifiTitle')}
      />
      <ServiceTile
        enabled={shop?.has_affluence_info}
        image={localAssets.icAffluence}
        onPress={() => RouteManager.route(RouteManager.fastPassAffluence)}
        title={strings('shopHome.capacityTitle')}
      />
      <ServiceTile
        enabled={getShopVemoTurnEnabled(shop)}
        image={localAssets.icVemoTurno}
        isBusy={isLocating}
        onPress={() => dispatch(withLocationConsent(openQueues))}
        title={strings('shopHome.vemoTurnoTitle')}
      />
    </View>
  );
}

/**
 * Wrapping leaves the number per row to the tiles: two rows of three, or three rows of two with a
 * large font size.
 */
const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, padding: 8 },
});
