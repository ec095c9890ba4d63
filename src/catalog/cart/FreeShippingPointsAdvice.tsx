/*
 * Compares the cart's points with the limits for free store pickup, delivery and pick-up points,
 * and shows one cell for each enabled offer. The hook turns the cart and the configuration into a
 * list of offers, from which the component builds the cells and decides on the heading. A tap
 * opens the page about points, if one is configured.
 */
import { StyleSheet, View } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { subtractPoints } from '@/checkout/rewards/rewards.rules';
import { Touchable } from '@/ui/kit/Touchable';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { getVemitosQuantity } from './cart.rules';
import { openPointsPage } from './cartScreen.actions';
import { IconInfoWrapper, InfoWrapper } from './InfoWrapper';

/** Not translated: the English app shows the Spanish text, too. */
const MISSING_POINTS_TEXT = 'Te faltan';

/**
 * `missing` selects the text: above 0 the cell shows the number with `missingText`, otherwise
 * `freeText` alone.
 */
type FreeDeliveryOffer = { missing: number; missingText: string; freeText: string; color: string };

function useFreeDeliveryOffers(): FreeDeliveryOffer[] {
  // A cart without a usable number of points counts as having 0, so the full limits are missing.
  const points = useAppSelector(({ CartReducer }) => getVemitosQuantity(CartReducer.cart) || 0);
  const config = useAppSelector(({ AppReducer }) => AppReducer);
  const main = config.blackFridayStore ? Colors.black : Colors.primary;
  // Each offer subtracts the cart's points from its limit, for example 100 - 25 = 75. An absent
  // limit counts as 0, so an enabled offer without one is shown as free.
  const deliveries = [
    {
      isEnabled: config.pickupVemitosEnable,
      missing: subtractPoints(config.pickupVemitosLimit ?? 0, points),
      missingText: strings('cart.pickupFree'),
      freeText: strings('cart.freeStorePickup'),
      color: main,
    },
    {
      isEnabled: config.deliveryVemitosEnable,
      missing: subtractPoints(config.deliveryVemitosLimit ?? 0, points),
      missingText: strings('cart.freeShipping'),
      freeText: strings('cart.freeHomeDelivery'),
      color: main,
    },
    {
      isEnabled: config.pickupPointVemitosEnable,
      missing: subtractPoints(config.pickupPointVemitosLimit ?? 0, points),
      missingText: strings('cart.pickupFree'),
      freeText: strings('cart.freePickupPoint'),
      color: Colors.primary,
    },
  ];
  // Filtering keeps the order above, and offers that aren't enabled affect neither the cells nor
  // the heading.
  return deliveries.filter(({ isEnabled }) => isEnabled);
}

/**
 * Reaching the limit exactly is enough: 25 points with a limit of 25 leave 0 missing, which shows
 * the free text.
 */
const FreeDeliveryCell = ({ missing, missingText, freeText, color }: FreeDeliveryOffer) => (
  <VemoText center size="small" styles={styles.delivery}>
    {missing > 0 ? (
      <>
        <VemoText color={color} fontWeight="700" size="small">
          {`${missing} ${strings('title.vemitos')}`}
        </VemoText>
        {` ${missingText}`}
      </>
    ) : (
      freeText
    )}
  </VemoText>
);

/** Shows how many points are missing for free delivery or pickup, if any. */
export function FreeShippingPointsAdvice() {
  const dispatch = useAppDispatch();
  const deliveries = useFreeDeliveryOffers();
  const hasPointsPage = useAppSelector(({ AppReducer }) => Boolean(AppReducer.vemitosCmsBlock));
  // The heading appears as soon as one offer lacks points, even if others are already free. Cells
  // use `freeText` as their key because two offers share the same `missingText`.
  return (
    <Touchable accessibilityRole="button" disabled={!hasPointsPage} onPress={() => dispatch(openPointsPage())}>
      <InfoWrapper wrapperStyle={styles.frame}>
        {deliveries.some(({ missing }) => missing > 0) && (
          <IconInfoWrapper>
            <VemoText color={Colors.primary} size="small">
              {MISSING_POINTS_TEXT}
            </VemoText>
          </IconInfoWrapper>
        )}
        <View style={styles.deliveries}>
          {deliveries.map((delivery) => (
            <FreeDeliveryCell key={delivery.freeText} {...delivery} />
          ))}
        </View>
      </InfoWrapper>
    </Touchable>
  );
}

/**
 * Equal flex gives the cells the same width, whether one, two or three offers are enabled.
 */
const styles = StyleSheet.create({
  frame: { gap: 4, paddingVertical: 8, paddingHorizontal: Style.PADDING_LESS7 },
  deliveries: { flexDirection: 'row', gap: 8 },
  delivery: { flex: 1 },
});
