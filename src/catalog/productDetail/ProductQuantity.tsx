/*
 * Lets the user set the amount of the product: one stepper for units, or two side by side for
 * kilos and grams. `ProductQuantity` picks the steppers that fit the page state, and
 * `PageQuantityStepper` turns the amount into visible and spoken text and dispatches each change
 * with its unit. The amounts are kept in `ProductReducer`, so a press shows its effect through the
 * store.
 */
import { StyleSheet, View } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { Glyph } from '@/ui/assets';
import { IconButton } from '@/ui/kit/IconButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { removeProducts } from '../cart/cartLine.actions';
import { getUnitsLabel } from '../cart/cart.rules';
import type { CartItem } from '../cart/cart.state';
import { quantityDecrease, quantityIncrease, quantityUpdate } from '../product/product.actions';
import { getChosenChild, getCartLineOfPage, isByWeight, isGrouped } from '../product/product.rules';
import type { ProductState } from '../product/product.state';
import { QuantityStepper } from '../product/QuantityStepper';

/**
 * A zero is normal in one of the two weight steppers, as in 0 kg and 250 g, so it is only toned
 * down. `undefined` leaves the colour to the stepper.
 */
const getWeightColor = (weight: number) => (weight === 0 ? TextColors.quiet : undefined);

function PageQuantityStepper({ page, unit }: { page: ProductState; unit: 'UN' | 'KG' | 'GRS' }) {
  const dispatch = useAppDispatch();
  const units = String(page.quantityUn);
  const kilos = strings('product.kgs');
  const grams = strings('product.grs');
  const product = page.data?.name ?? '';
  // Texts for all units are prepared, and `unit` selects one set. The names for kilos and grams
  // include the unit, because both steppers are on the page together and a screen reader couldn't
  // tell their buttons apart by the product's name.
  const steps = {
    UN: {
      label: getUnitsLabel(units),
      name: product,
      spokenLabel: strings('product.pieces', { count: page.quantityUn, product }),
    },
    KG: {
      label: `${page.quantityKgs}${kilos}`,
      labelColor: getWeightColor(page.quantityKgs),
      name: `${product},${kilos}`,
      spokenLabel: strings('product.kilograms', { count: page.quantityKgs, product }),
    },
    GRS: {
      label: `${page.quantityGrs}${grams}`,
      labelColor: getWeightColor(page.quantityGrs),
      name: `${product},${grams}`,
      spokenLabel: strings('product.grams', { grams: page.quantityGrs, product }),
    },
  };
  // Only units can be typed, and each keystroke is dispatched. Weights change by steps alone.
  return (
    <View style={styles.steps}>
      <QuantityStepper
        {...steps[unit]}
        variant="outlined"
        onDecrease={() => dispatch(quantityDecrease(unit))}
        onIncrease={() => dispatch(quantityIncrease(unit))}
        typing={
          unit === 'UN'
            ? { value: units, onType: (text) => dispatch(quantityUpdate(text, 'UN')), onEveryKeystroke: true }
            : undefined
        }
      />
    </View>
  );
}

/**
 * Gets the line from the cart, not the product of the page, because `removeProducts` works on cart
 * lines.
 */
function RemoveButton({ line }: { line: CartItem }) {
  const dispatch = useAppDispatch();
  return (
    <IconButton
      accessibilityLabel={`${strings('button.removeArticle')}, ${line.name}`}
      onPress={() => void dispatch(removeProducts(line))}
    >
      <Glyph color={Colors.primary} name="trash" size={20} />
    </IconButton>
  );
}

/** Steppers for units or for a weight. `isCart` hides the remove button, for the panels in the cart and in recipes. */
export function ProductQuantity({ isCart = false }: { isCart?: boolean }) {
  const page = useAppSelector(({ ProductReducer }) => ProductReducer);
  const line = useAppSelector(getCartLineOfPage);
  const { data } = page;
  // A grouped product needs a chosen child before an amount makes sense. Until then nothing is
  // shown, and the same goes for a product without a measure unit.
  const isUnitMissing = isGrouped(data) && !getChosenChild(page);
  if (!data?.measure_unit || isUnitMissing) return null;
  const byWeight = isByWeight(page);
  return (
    <View style={styles.block}>
      <VemoText size="small">{strings(byWeight ? 'product.selectWeight' : 'product.selectAmount')}</VemoText>
      <View style={styles.row}>
        {byWeight ? (
          <>
            <PageQuantityStepper page={page} unit="KG" />
            <PageQuantityStepper page={page} unit="GRS" />
          </>
        ) : (
          <>
            {line && !isCart ? <RemoveButton line={line} /> : null}
            <PageQuantityStepper page={page} unit="UN" />
          </>
        )}
      </View>
    </View>
  );
}

/**
 * `steps` lets the two weight steppers share the row equally, and a single one fill the space
 * beside the remove button.
 */
const styles = StyleSheet.create({
  block: { gap: 4 },
  row: { flexDirection: 'row', gap: 8 },
  steps: { flex: 1 },
});
