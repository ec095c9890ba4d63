/*
 * Lets the customer choose unit, options and quantity of the product in `ProductReducer`. All
 * values come from that state and each choice is dispatched back to it, so the component keeps
 * nothing itself. A grouped product shows its quantity only after the choices have led to one of
 * its children.
 */
import { StyleSheet, View } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { CheckBoxItem } from '@/ui/forms/CheckBoxItem';
import { VemoSelect } from '@/ui/kit/VemoSelect';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import {
  chooseMeasure,
  chooseOption,
  quantityDecrease,
  quantityIncrease,
  quantityUpdate,
} from '../product/product.actions';
import { getChosenChild, getPickers, getProductCustomOptionsValuesSorted, isGrouped } from '../product/product.rules';
import { QuantityStepper } from '../product/QuantityStepper';
import { getUnitsLabel } from './cart.rules';

export function ProductQuantitySelector(_: { isCart?: boolean }) {
  const dispatch = useAppDispatch();
  const page = useAppSelector(({ ProductReducer }) => ProductReducer);
  const { data } = page;
  // This return has to stay below the hooks, which React must call in the same order at each
  // render.
  if (!data) return null;
  const name = data.name;
  // A product that isn't grouped is ready at once. The chosen child only counts as present or
  // absent here.
  const isReady = !isGrouped(data) || getChosenChild(page);
  // For a grouped product, 'KG' alone isn't enough: the customer must also have ticked the weight
  // box. Otherwise the stepper for units appears. A weight is split over two steppers, so 1 kg and
  // 500 g are changed separately.
  const byWeight = data.measure_unit === 'KG' && (!isGrouped(data) || page.checkBoxWeight);
  return (
    <View style={styles.all}>
      {isGrouped(data) && (
        <View style={styles.row}>
          {(['UN', 'KG'] as const).map((unit) => (
            <View key={unit} style={styles.half}>
              <CheckBoxItem
                checkedIcon="circle"
                onPress={() => dispatch(chooseMeasure(unit))}
                text={strings(unit === 'UN' ? 'product.byUnits' : 'product.byWeight')}
                value={unit === 'UN' ? page.checkBoxUnits : page.checkBoxWeight}
              />
            </View>
          ))}
        </View>
      )}
      {getPickers(page).map((option, index) => {
        // `index` links a picker to its value in `dataCustomOptionsValues`, so both must keep the
        // same order. The rows are sorted, so the chosen one is found by value and not by
        // position. Without a match, nothing is selected.
        const rows = getProductCustomOptionsValuesSorted(option.label, option.options);
        return (
          <VemoSelect
            data={rows}
            key={option.id}
            label={option.label}
            onSelect={({ value }) => dispatch(chooseOption(index, value))}
            value={rows.find(({ value }) => value === page.dataCustomOptionsValues[index])}
          />
        );
      })}
      {isReady && (
        <VemoText size="small">{strings(byWeight ? 'product.selectWeight' : 'product.selectAmount')}</VemoText>
      )}
      {isReady && !byWeight && (
        <QuantityStepper
          label={getUnitsLabel(String(page.quantityUn))}
          look="outlined"
          name={name}
          onDecrease={() => dispatch(quantityDecrease('UN'))}
          onIncrease={() => dispatch(quantityIncrease('UN'))}
          typing={{ value: String(page.quantityUn), onType: (text) => dispatch(quantityUpdate(text, 'UN')) }}
        />
      )}
      {isReady && byWeight && (
        <View style={styles.row}>
          {(['KG', 'GRS'] as const).map((unit) => (
            <View key={unit} style={styles.half}>
              <QuantityStepper
                label={
                  unit === 'KG'
                    ? `${page.quantityKgs}${strings('product.kgs')}`
                    : `${page.quantityGrs}${strings('product.grs')}`
                }
                look="outlined"
                name={name}
                onDecrease={() => dispatch(quantityDecrease(unit))}
                onIncrease={() => dispatch(quantityIncrease(unit))}
              />
            </View>
          ))}
        </View>
      )}
    </View>
  );
}

/**
 * Two `half` views share a row equally.
 */
const styles = StyleSheet.create({ all: { gap: 8 }, row: { flexDirection: 'row', gap: 8 }, half: { flex: 1 } });
