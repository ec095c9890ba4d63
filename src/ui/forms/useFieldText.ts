import { useState } from 'react';

/**
 * The text that a field shows: what its form holds, also when that arrives or is cleared later.
 * A form that holds nothing for the field leaves it what was typed.
 */
export function useFieldText(formValue: string | null | undefined): [text: string, setTyped: (text: string) => void] {
  const [typed, setTyped] = useState('');
  const [lastFormValue, setLastFormValue] = useState(formValue);
  if (formValue !== lastFormValue) {
    setLastFormValue(formValue);
    setTyped('');
  }
  return [formValue ?? typed, setTyped];
}
