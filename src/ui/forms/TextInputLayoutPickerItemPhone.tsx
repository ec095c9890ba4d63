import { useId } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { RouteManager } from '@/app/router/RouteManager';
import type { SelectorRow } from '@/app/scenes';
import { Touchable } from '@/ui/kit/Touchable';
import { VemoText } from '@/ui/kit/VemoText';
import { Forms, Texts } from '@/ui/theme';
import { FieldBox } from './FieldBox';
import { type FieldErrors, errorA11yProps } from './fieldErrors';
import { getArraySelectorLightBox } from './getArraySelectorLightBox';
import { isSameOption } from './TextInputLayoutPickerItem';
import { useFieldError } from './useFieldError';

type TextInputLayoutPickerItemPhoneProps<Field extends string, Row extends SelectorRow> = {
  /** Name of the field. It selects the message in `error`, and is passed to `onChange`. */
  field: Field;
  data: readonly Row[];
  /** Id of the chosen row. */
  idSelect: Row['id'] | null | undefined;
  onChange: (field: Field, id: Row['id']) => void;
  /** Errors of the whole form. */
  error?: FieldErrors;
  label?: string;
  /** Name for screen readers, for a field without a label. Default: `label`. */
  name?: string;
  disabled?: boolean;
  colorBorderLine?: string;
  containerStyle?: StyleProp<ViewStyle>;
  containerViewStyle?: StyleProp<ViewStyle>;
};

/** Field that opens its options in `LightBoxSelector`. Used for phone prefixes. */
export function TextInputLayoutPickerItemPhone<Field extends string, Row extends SelectorRow>({
  field,
  data,
  idSelect,
  onChange,
  label,
  name = label,
  disabled,
  ...props
}: TextInputLayoutPickerItemPhoneProps<Field, Row>) {
  const errorId = useId();
  const [message, clearError] = useFieldError(field, props.error);
  const chosen = data.find(({ id }) => isSameOption(id, idSelect))?.name ?? '';
  const open = () =>
    RouteManager.route(RouteManager.lightBoxSelector, {
      data: getArraySelectorLightBox(data),
      selectedItem: idSelect ?? undefined,
      callBackSuccess: (id) => {
        clearError();
        onChange(field, id);
      },
    });
  return (
    <View style={[Forms.widthFull, props.containerViewStyle]}>
      <FieldBox
        borderColor={props.colorBorderLine}
        error={props.error}
        errorId={errorId}
        isLocked={disabled}
        label={label}
        message={message}
        style={props.containerStyle}
      >
        <Touchable
          {...errorA11yProps(message, errorId)}
          accessibilityRole="button"
          aria-label={[name?.trim(), chosen].filter(Boolean).join(', ')}
          disabled={disabled}
          onPress={open}
          style={[Forms.picker, styles.control]}
        >
          <VemoText numberOfLines={1} styles={[Texts.textNormal, Texts.textColorPrimary]}>
            {chosen}
          </VemoText>
        </Touchable>
      </FieldBox>
    </View>
  );
}

const styles = StyleSheet.create({
  control: {
    justifyContent: 'center',
    paddingLeft: 10,
    backgroundColor: 'transparent',
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
});
