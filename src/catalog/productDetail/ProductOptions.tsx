/*
 * Turns the state of the product page into radio buttons and pickers. An entry with an item type
 * other than the cart's shows its saved choices; any other product gets pickers that can be
 * changed and, if it is grouped, the choice of measure. Both forms build `PickerData` for the same
 * `Pickers`. A choice is dispatched, and the new value comes back through `ProductReducer`, so
 * nothing is kept locally.
 */
import { StyleSheet, View } from 'react-native';
import type { Id } from '@/api/parser';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { CheckBoxItem } from '@/ui/forms/CheckBoxItem';
import { TextInputLayoutPickerItem } from '@/ui/forms/TextInputLayoutPickerItem';
import { useIsLargeText } from '@/ui/kit/useIsLargeText';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { toggleMeasure, chooseOption } from '../product/product.actions';
import {
  getPageOptions,
  getProductCustomOptionsFromItemCart,
  getProductCustomOptionsValuesOneRow,
  getProductCustomOptionsValuesSorted,
  isGrouped,
} from '../product/product.rules';
import { ItemType, type MeasureUnit, type Product, type ProductState } from '../product/product.state';

/**
 * `value` is the id of the selected row. An option that can be changed but has no choice yet gets
 * an empty string.
 */
type PickerData = {
  label: string;
  rows: { value: Id; label: string }[];
  value: Id;
  /** Without this function, the picker is read-only. */
  onChoose?: (value: Id) => void;
};

/** A single picker has the full width. Several form two columns, unless the text is large. */
function Pickers({ pickers }: { pickers: readonly PickerData[] }) {
  // With three pickers at normal text size, the third stands alone in the left half of the second
  // row. The key contains the index because two options may have the same label.
  const isLarge = useIsLargeText();
  if (pickers.length === 0) return null;
  return (
    <View style={styles.grid}>
      {pickers.map(({ label, rows, value, onChoose }, index) => (
        <View key={`${index}${label}`} style={[styles.picker, pickers.length > 1 && !isLarge && styles.half]}>
          <TextInputLayoutPickerItem
            containerStyle={styles.field}
            data={rows}
            disabled={!onChoose}
            field={label}
            idSelect={value}
            label={label}
            onChange={(_, chosen) => onChoose?.(chosen)}
          />
        </View>
      ))}
    </View>
  );
}

type MeasureOptionProps = { unit: MeasureUnit; text: string; isChosen: boolean };

function MeasureOption({ unit, text, isChosen }: MeasureOptionProps) {
  const dispatch = useAppDispatch();
  return (
    <View style={styles.measure}>
      <CheckBoxItem
        checkedIcon="circle"
        onPress={() => dispatch(toggleMeasure(unit))}
        text={text}
        uncheckedIcon="circle-o"
        value={isChosen}
      />
    </View>
  );
}

/**
 * Takes the whole page state as props but uses only the two flags. Each button dispatches its own
 * unit and leaves it to the store to update both flags.
 */
const MeasureRadioGroup = ({ checkBoxUnits, checkBoxWeight }: ProductState) => (
  <View accessibilityRole="radiogroup" aria-label={strings('product.quantity')}>
    <VemoText>{strings('product.quantity')}</VemoText>
    <View style={styles.measures}>
      <MeasureOption isChosen={checkBoxUnits} text={strings('product.byUnits')} unit="UN" />
      <MeasureOption isChosen={checkBoxWeight} text={strings('product.byWeight')} unit="KG" />
    </View>
  </View>
);

/** Options that were chosen earlier, for example in a recipe. They can't be changed. */
const ReadOnlyOptions = ({ product }: { product: Product }) => (
  <Pickers
    pickers={getProductCustomOptionsFromItemCart(product).map(({ label = '', value }) => ({
      label,
      rows: getProductCustomOptionsValuesOneRow(value),
      value: '',
    }))}
  />
);

/** Choice between weight and units, and the product's options. */
export function ProductOptions() {
  const dispatch = useAppDispatch();
  const page = useAppSelector(({ ProductReducer }) => ProductReducer);
  const { data, dataCustomOptionsValues } = page;
  if (!data) return null;
  // A product without an `item_type` is treated like one from the cart and can be changed. A
  // 'wishlist' entry ends here.
  if (data.item_type && data.item_type !== ItemType.CART) return <ReadOnlyOptions product={data} />;
  return (
    <>
      {isGrouped(data) && <MeasureRadioGroup {...page} />}
      <Pickers
        pickers={getPageOptions(page).map(({ label, options }, index) => ({
          label,
          rows: getProductCustomOptionsValuesSorted(label, options),
          value: dataCustomOptionsValues[index] ?? '',
          // An option is identified by its position, so `getPageOptions` and
          // `dataCustomOptionsValues` must have the same order. A choice in the second picker is
          // dispatched with index 1, and the picker reads its value from index 1.
          onChoose: (value) => dispatch(chooseOption(index, value)),
        }))}
      />
    </>
  );
}

const GAP = 12;

/**
 * Each picker has 6 of padding on both sides, which makes a gap of 12 between neighbours. The
 * negative margin of the grid cancels the outer 6, so the fields line up with the rest of the
 * page.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', marginHorizontal: -GAP / 2 },
  picker: { width: '100%', paddingHorizontal: GAP / 2 },
  half: { width: '50%' },
  field: { height: 48 },
  measures: { flexDirection: 'row' },
  measure: { flex: 1 },
});
