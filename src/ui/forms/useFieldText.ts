import { useState } from 'react';

/** Returns the text to show in a field: the form's value, or the typed text if the form has none. */
export function useFieldText(formValue: string | null | undefined): [text: string, setTyped: (text: string) => void] {
  const [typed, setTyped] = useState('');
  const [lastFormValue, setLastFormValue] = useState(formValue);
  if (formValue !== lastFormValue) {
    setLastFormValue(formValue);
    setTyped('');
  }
  return [formValue ?? typed, setTyped];
}
