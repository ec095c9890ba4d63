import { useRef } from 'react';
import { Keyboard, type TextInputInstance } from 'react-native';

/**
 * Makes the keyboard's return key focus the next field, or close the keyboard after the last one: `const chain =
 * useFocusNextField('name', 'surname')`, then `<TextInputSimple {...chain('name')} />`.
 */
export function useFocusNextField<const Field extends string>(...fields: Field[]) {
  const inputs = useRef<Partial<Record<Field, TextInputInstance | null>>>({});

  return (field: Field) => {
    const next = fields[fields.indexOf(field) + 1];
    return {
      field,
      reference: (input: TextInputInstance | null) => {
        inputs.current[field] = input;
      },
      returnKey: next === undefined ? ('done' as const) : ('next' as const),
      onSubmitting: () => (next === undefined ? Keyboard.dismiss() : inputs.current[next]?.focus()),
    };
  };
}
