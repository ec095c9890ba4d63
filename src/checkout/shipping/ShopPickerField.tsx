/*
 * Shows the chosen place in a field and opens a selector when pressed. The field is controlled:
 * the selector reports an id through onChoose, and the shown name changes once the parent passes a
 * new chosen. Shops, pickup points and lockers share it, because it needs just the id and name of
 * a row.
 */
import { StyleSheet } from 'react-native';
import { type Id, isSameId } from '@/api/parser';
import { useStoreTheme } from '@/app/bars/useStoreTheme';
import { RouteManager } from '@/app/router/RouteManager';
import type { SelectorRow } from '@/app/scenes';
import { Glyph } from '@/ui/assets';
import { FieldBox } from '@/ui/forms/FieldBox';
import { getArraySelectorLightBox } from '@/ui/forms/getArraySelectorLightBox';
import { Touchable } from '@/ui/kit/Touchable';
import { VemoText } from '@/ui/kit/VemoText';
import { Style } from '@/ui/theme';
import { TextColors } from '@/ui/theme/textColors';

type ShopPickerFieldProps = {
  /** Shops, pickup points or lockers. */
  places: readonly SelectorRow[];
  /**
   * An id that isn't in places is treated as no selection, so the placeholder appears.
   */
  chosen: Id;
  /** Text while nothing is selected. */
  placeholder: string;
  /**
   * Blocks the press and dims the arrow, but a chosen name stays visible.
   */
  disabled?: boolean;
  /**
   * Called from the selector with the id, not with the row.
   */
  onChoose: (id: Id) => void;
};

/** Field for the place where the customer collects the order. A tap opens the list of `places`. */
export function ShopPickerField({ places, chosen, placeholder, disabled = false, onChoose }: ShopPickerFieldProps) {
  const { textColor } = useStoreTheme();
  // Undefined if nothing matches; the text, its color and the accessible label all depend on this.
  const place = places.find(({ id }) => isSameId(id, chosen));
  // The rows are prepared at the moment of the press, so the selector gets the places of the
  // latest render.
  const openList = () =>
    RouteManager.route(RouteManager.lightBoxSelector, {
      data: getArraySelectorLightBox(places),
      selectedItem: chosen,
      callBackSuccess: onChoose,
    });
  return (
    <FieldBox error={null} errorId="" isLocked={disabled} message={undefined} style={styles.box}>
      <Touchable
        accessibilityRole="button"
        aria-label={place ? `${placeholder}, ${place.name}` : placeholder}
        disabled={disabled}
        onPress={openList}
        style={styles.field}
      >
        <VemoText color={place ? textColor : TextColors.quiet} numberOfLines={2} styles={styles.name}>
          {place?.name ?? placeholder}
        </VemoText>
        <Glyph color={disabled ? TextColors.quiet : textColor} name="arrow-down" size={16} />
      </Touchable>
    </FieldBox>
  );
}

/**
 * The field takes the full size of its box, so a press anywhere in the box opens the list.
 */
const styles = StyleSheet.create({
  box: { marginTop: 0 },
  field: {
    width: '100%',
    height: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: Style.PADDING_LESS5,
    paddingHorizontal: 10,
  },
  name: { flex: 1 },
});
