/*
 * Shows the quantity of a product line in two forms: a button that toggles a panel, and a stepper
 * for recipes. Nothing is stored here: the texts are derived from the line at each render, and
 * taps go to the caller's callbacks.
 */
import { StyleSheet, View } from 'react-native';
import { Glyph } from '@/ui/assets';
import { TOUCH_SIZE, Touchable } from '@/ui/kit/Touchable';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { isAtMinimum } from '../product/quantity.rules';
import { getCartCustomOptionsLabel, getCartQuantityLabel, getUnitsLabel } from './cart.rules';
import type { CartItem } from './cart.state';

/** Products of a recipe have no `item_id`. */
type Line = Omit<CartItem, 'item_id'>;

type LabelsProps = { line: Line; quantity: string };

/** Chosen options of a product, with the quantity below. */
export function QuantityLabels({ line, quantity }: LabelsProps) {
  // Without options, the text is left out entirely, so the quantity stands alone in the centered
  // row.
  const options = getCartCustomOptionsLabel(line);
  return (
    <View style={styles.labels}>
      {options ? (
        <VemoText alignRight color={TextColors.quiet} numberOfLines={2} size="smaller">
          {options}
        </VemoText>
      ) : null}
      <VemoText alignRight fontWeight="700" numberOfLines={1} size="small">
        {quantity}
      </VemoText>
    </View>
  );
}

type LineQuantityProps = { line: Line; isOpen: boolean; onPress: () => void };

/** Quantity and options of a line. A tap opens or closes the panel that changes them. */
export function LineQuantity({ line, isOpen, onPress }: LineQuantityProps) {
  // Needed here only for the spoken label. Empty parts are filtered out there, so a line without
  // options gets no doubled comma.
  const options = getCartCustomOptionsLabel(line);
  // An empty `qty` stays empty. Otherwise the units label is the fallback for an empty cart label.
  const quantity = line.qty && (getCartQuantityLabel(line) || getUnitsLabel(line.qty));
  return (
    <Touchable
      accessibilityRole="button"
      aria-expanded={isOpen}
      aria-label={[strings('button.modify'), line.name, options, quantity].filter(Boolean).join(', ')}
      onPress={onPress}
      style={styles.toggle}
    >
      <QuantityLabels line={line} quantity={quantity} />
      <Glyph color={TextColors.accent} name={isOpen ? 'arrow-down' : 'arrow-up'} size={14} />
    </Touchable>
  );
}

type RecipeQuantityStepperProps = { line: Line; onDecrease: () => void; onIncrease: () => void };

/**
 * `children` must be a plain string, because it also becomes part of the spoken label.
 */
type StepButtonProps = { name: string; onPress: () => void; children: string };

/**
 * For "+" and "Eggs" the spoken label is "+, Eggs", which tells apart the buttons of several
 * products.
 */
const StepButton = ({ name, onPress, children }: StepButtonProps) => (
  <Touchable accessibilityRole="button" aria-label={`${children}, ${name}`} onPress={onPress} style={styles.side}>
    <VemoText color={Colors.primary} fontWeight="600" size="h5">
      {children}
    </VemoText>
  </Touchable>
);

/** Quantity of a product in a recipe, with buttons to change it. The product can't be removed. */
export const RecipeQuantityStepper = ({ line, onDecrease, onIncrease }: RecipeQuantityStepperProps) => (
  <View style={styles.steps}>
    <VemoText fontWeight="700" size="small">
      {getUnitsLabel(line.qty)}
    </VemoText>
    {!isAtMinimum(line) && (
      <StepButton name={line.name} onPress={onDecrease}>
        −
      </StepButton>
    )}
    <StepButton name={line.name} onPress={onIncrease}>
      +
    </StepButton>
  </View>
);

/**
 * `none` lets taps on the labels reach the button around them. `box-none` does the same for the
 * gaps between the step buttons, which still react themselves. `flex-end` keeps "+" in place when
 * "−" is absent.
 */
const styles = StyleSheet.create({
  toggle: { flex: 1, minHeight: TOUCH_SIZE, flexDirection: 'row', alignItems: 'center', gap: 10 },
  labels: { flex: 1, pointerEvents: 'none' },
  steps: {
    flex: 1,
    minHeight: TOUCH_SIZE,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    pointerEvents: 'box-none',
  },
  side: { width: TOUCH_SIZE, height: TOUCH_SIZE, alignItems: 'center', justifyContent: 'center' },
});
