/*
 * Shows the chosen option or a placeholder in a pressable field, and mounts a panel with the
 * options while the field is open. The choice itself belongs to the parent: a picked option is
 * passed up, and the field changes only when a new `value` comes back. Form errors are looked up
 * by key. A match recolors the field, adds a message below it, and feeds the hooks for screen
 * readers and scrolling.
 */
import { useId, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { useScreenReaderMessage } from '@/app/router/useScreenReaderMessage';
import { type FieldErrors, errorA11yProps } from '@/ui/forms/fieldErrors';
import { useScrollToError } from '@/ui/forms/useScrollToError';
import { strings } from '@/ui/texts';
import { ButtonSize, Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { type SelectOption, SelectPanel } from './SelectPanel';
import { Touchable } from './Touchable';
import { VemoSpacer } from './VemoSpacer';
import { VemoText } from './VemoText';

type VemoSelectProps<Value> = {
  label?: string;
  data: readonly SelectOption<Value>[];
  value: SelectOption<Value> | undefined;
  onSelect: (option: SelectOption<Value>) => void;
  placeholder?: string;
  /** Key of this field in `error`. */
  field?: string;
  /** Errors of the whole form. */
  error?: FieldErrors;
  borderColor?: string;
  textColor?: string;
  /** Approximate maximum height of the open options, in points. Default: 22 % of the screen. */
  dropdownHeight?: number;
};

const Chevron = ({ color }: { color: string }) => (
  <Svg height={20} style={styles.chevron} viewBox="0 0 20 20" width={20}>
    <Path d="M10 15.6.9 6.5 3.3 4.1 10 10.8 16.7 4.1 19.1 6.5Z" fill={color} />
  </Svg>
);

/**
 * Without text, the spacer is left out too, so an unlabeled field has no gap above it.
 */
const Label = ({ text, color }: { text: string; color: string }) =>
  text ? (
    <>
      <VemoText color={color} size="small">
        {text}
      </VemoText>
      <VemoSpacer size={0.5} />
    </>
  ) : null;

/** Select field that opens its options in a panel. */
export function VemoSelect<Value>({
  label = '',
  data,
  value,
  onSelect,
  placeholder = '',
  field,
  error,
  borderColor = Colors.black,
  textColor = Colors.primary,
  dropdownHeight = Style.DEVICE_HEIGHT / 4.5,
}: VemoSelectProps<Value>) {
  const [isOpen, setIsOpen] = useState(false);
  // The first error with this key wins: of 'No shop' and 'Closed' for `shop`, only 'No shop'
  // appears.
  const fieldError = (error || []).find(({ key }) => key === field);
  // An error with an empty value still counts and gets the general text. Without an error, the
  // message stays undefined.
  const message = fieldError && (fieldError.value || strings('error.form.noOptionSelected'));
  const errorId = useId();
  useScreenReaderMessage(message);
  // This ref has two users: the scrolling to an error, and the panel, which receives it as
  // `field`.
  const fieldView = useScrollToError(error, fieldError !== undefined);
  // An option with an empty label also falls back to the placeholder.
  const shown = value?.label || placeholder;
  // Empty parts are dropped: 'Shop' and 'Telde' give 'Shop, Telde', and a missing label leaves no
  // leading comma.
  const name = [label, shown].filter(Boolean).join(', ');
  const tint = (color: string) => (fieldError ? Colors.redError : color);

  const select = (option: SelectOption<Value>) => {
    onSelect(option);
    setIsOpen(false);
  };

  return (
    <View>
      <Label color={tint(Colors.black)} text={label} />
      <View collapsable={false} ref={fieldView}>
        <Touchable
          accessibilityRole="button"
          aria-expanded={isOpen}
          aria-label={name}
          {...errorA11yProps(message, errorId)}
          onPress={() => setIsOpen(true)}
          style={[styles.field, { borderColor: tint(borderColor) }]}
        >
          <VemoText color={tint(textColor)} styles={styles.text}>
            {shown}
          </VemoText>
          <Chevron color={tint(Colors.primary)} />
        </Touchable>
      </View>
      {message && (
        <>
          <VemoSpacer size={0.5} />
          <VemoText color={Colors.redError} id={errorId} size="small">
            {message}
          </VemoText>
        </>
      )}
      {isOpen && (
        <SelectPanel
          chosen={value}
          field={fieldView}
          maxHeight={dropdownHeight}
          name={name}
          onClose={() => setIsOpen(false)}
          onSelect={select}
          options={data}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  field: {
    width: '100%',
    minHeight: ButtonSize.BUTTON_65,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 10,
    borderWidth: 1,
    borderRadius: 5,
    backgroundColor: Colors.white,
  },
  text: { flex: 1, marginLeft: Style.UNIT * 0.75 },
  chevron: { marginRight: 10 },
});
