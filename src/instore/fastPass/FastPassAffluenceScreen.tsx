import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLoadOnFocus } from '@/api/useLoadOnFocus';
import { RouteManager } from '@/app/router/RouteManager';
import type { ScreenProps } from '@/app/router/scene';
import { useAppSelector } from '@/app/store';
import { StickyFooter } from '@/ui/kit/StickyFooter';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { CurrentShopBar } from '../hub/CurrentShopBar';
import type { FastPassAffluenceParams } from '../scenes';
import type { Shop } from '../shops/shop.state';
import { AffluenceGraph } from './AffluenceGraph';
import { FastPassPage } from './FastPassPage';
import { apiGetFastPassAffluence } from './affluence.actions';

/** Text about how crowded the shop is now. */
function LiveCrowdMessage({ shop }: { shop: Shop }) {
  const message = useAppSelector(({ FastPassReducer }) => FastPassReducer.affluenceMessage);
  const load = useCallback(() => apiGetFastPassAffluence(shop), [shop]);
  const loading = useLoadOnFocus(load);
  return (
    <View style={styles.realTime}>
      <VemoText accessibilityRole="header" center color={TextColors.accent} fontWeight="700" styles={styles.caption}>
        {strings('fastPass.realTime')}
      </VemoText>
      <View style={styles.message}>
        {message ? (
          <VemoText center size="h5">
            {message}
          </VemoText>
        ) : (
          <LoadStatus {...loading} isInline />
        )}
      </View>
    </View>
  );
}

const ShopCrowdLevel = ({ shop }: { shop: Shop }) => (
  <FastPassPage isCentred>
    <AffluenceGraph shop={shop} />
    <LiveCrowdMessage shop={shop} />
  </FastPassPage>
);

function CurrentShopCrowdLevel() {
  const shop = useAppSelector(({ ShopHomeReducer }) => ShopHomeReducer.shop);
  return (
    <View style={styles.page}>
      <CurrentShopBar />
      {shop ? <ShopCrowdLevel key={shop.id} shop={shop} /> : <View style={styles.page} />}
      <StickyFooter>
        <VemoButton
          buttonText={strings('fastPass.seeAffluenceAnotherStore')}
          onPress={() => RouteManager.route(RouteManager.fastPassShop)}
        />
      </StickyFooter>
    </View>
  );
}

/** Shows how crowded a shop is: the current shop, or `otherShop`. */
export const FastPassAffluenceScreen = ({ otherShop, loadOtherShop }: ScreenProps<FastPassAffluenceParams>) =>
  loadOtherShop && otherShop ? <ShopCrowdLevel shop={otherShop} /> : <CurrentShopCrowdLevel />;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.white },
  realTime: { alignItems: 'center', gap: 12 },
  caption: {
    borderWidth: 2,
    borderColor: Colors.primary,
    borderRadius: 8,
    paddingHorizontal: Style.PADDING,
    paddingVertical: 6,
  },
  message: { minHeight: 64, justifyContent: 'center' },
});
