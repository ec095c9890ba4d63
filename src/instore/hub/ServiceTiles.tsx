import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { CouponHelper } from '@/loyalty/coupons/coupons.rules';
import { openCoupons } from '@/loyalty/coupons/openCoupons';
import { readPosition } from '@/platform/location';
import { localAssets } from '@/ui/assets';
import { strings } from '@/ui/texts';
import { tellNotFound, whenLocatable } from '../shops/position.actions';
import { getShopVemoTurnEnabled } from '../shops/shops.rules';
import { ServiceTile } from './ServiceTile';
import { openDigitalTickets } from './hub.actions';

/** Leads to the queues of the shop, for customers who can be located. */
function useQueues() {
  const dispatch = useAppDispatch();
  const [isLocating, setIsLocating] = useState(false);
  const locate = async () => {
    setIsLocating(true);
    const isFound = await readPosition().then(
      () => true,
      () => false,
    );
    setIsLocating(false);
    // The customer may have gone on meanwhile.
    if (RouteManager.currentScene() !== RouteManager.shopHome) return;
    if (isFound) RouteManager.route(RouteManager.vemoTurn);
    else tellNotFound();
  };
  return { isLocating, openQueues: () => dispatch(whenLocatable(() => void locate())) };
}

/** What the current shop and the chain offer to somebody who stands in the shop. */
export function ServiceTiles() {
  const dispatch = useAppDispatch();
  const shop = useAppSelector(({ ShopHomeReducer }) => ShopHomeReducer.shop);
  const hasCoupons = useAppSelector(({ AppReducer }) => Boolean(CouponHelper.getEnabled(AppReducer.kuplaConfig)));
  const hasWallet = useAppSelector(({ AppReducer }) =>
    Boolean(AppReducer.walletEnabled && AppReducer.walletShowInAccount),
  );
  const { isLocating, openQueues } = useQueues();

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
        onPress={openQueues}
        title={strings('shopHome.vemoTurnoTitle')}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, padding: 8 },
});
