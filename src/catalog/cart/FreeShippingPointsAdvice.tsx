import { StyleSheet, View } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { lessPoints } from '@/checkout/rewards/rewards.rules';
import { Touchable } from '@/ui/kit/Touchable';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { getVemitosQuantity } from './cart.rules';
import { openPointsPage } from './cartScreen.actions';
import { IconInfoWrapper, InfoWrapper } from './InfoWrapper';

/** The same in both languages. */
const MISSING = 'Te faltan';

type Way = { missing: number; toGo: string; reached: string; color: string };

function useWays(): Way[] {
  const points = useAppSelector(({ CartReducer }) => getVemitosQuantity(CartReducer.cart) || 0);
  const config = useAppSelector(({ AppReducer }) => AppReducer);
  const main = config.blackFridayStore ? Colors.black : Colors.primary;
  const ways = [
    {
      isOffered: config.pickupVemitosEnable,
      missing: lessPoints(config.pickupVemitosLimit ?? 0, points),
      toGo: strings('cart.pickupFree'),
      reached: strings('cart.freeStorePickup'),
      color: main,
    },
    {
      isOffered: config.deliveryVemitosEnable,
      missing: lessPoints(config.deliveryVemitosLimit ?? 0, points),
      toGo: strings('cart.freeShipping'),
      reached: strings('cart.freeHomeDelivery'),
      color: main,
    },
    {
      isOffered: config.pickupPointVemitosEnable,
      missing: lessPoints(config.pickupPointVemitosLimit ?? 0, points),
      toGo: strings('cart.pickupFree'),
      reached: strings('cart.freePickupPoint'),
      color: Colors.primary,
    },
  ];
  return ways.filter(({ isOffered }) => isOffered);
}

const WayCell = ({ missing, toGo, reached, color }: Way) => (
  <VemoText center size="small" styles={styles.way}>
    {missing > 0 ? (
      <>
        <VemoText color={color} fontWeight="700" size="small">
          {`${missing} ${strings('title.vemitos')}`}
        </VemoText>
        {` ${toGo}`}
      </>
    ) : (
      reached
    )}
  </VemoText>
);

/** How many points each way of getting the order still needs to be free. */
export function FreeShippingPointsAdvice() {
  const dispatch = useAppDispatch();
  const ways = useWays();
  const hasPage = useAppSelector(({ AppReducer }) => Boolean(AppReducer.vemitosCmsBlock));
  return (
    <Touchable accessibilityRole="button" disabled={!hasPage} onPress={() => dispatch(openPointsPage())}>
      <InfoWrapper wrapperStyle={styles.frame}>
        {ways.some(({ missing }) => missing > 0) && (
          <IconInfoWrapper>
            <VemoText color={Colors.primary} size="small">
              {MISSING}
            </VemoText>
          </IconInfoWrapper>
        )}
        <View style={styles.ways}>
          {ways.map((way) => (
            <WayCell key={way.reached} {...way} />
          ))}
        </View>
      </InfoWrapper>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  frame: { gap: 4, paddingVertical: 8, paddingHorizontal: Style.PADDING_LESS7 },
  ways: { flexDirection: 'row', gap: 8 },
  way: { flex: 1 },
});
