import type { ReactNode } from 'react';

export type DatePickerProps = {
  /** Name for screen readers. */
  name: string | undefined;
  /** Content of the field. A tap on it opens the date picker. */
  children: ReactNode;
  /** Selected date as "DD/MM/YYYY", or an empty string. */
  date: string;
  maxDate?: string;
  onPick: (date: string) => void;
  /** Error message for screen readers, and the id of the element that shows it. */
  error?: { id: string; message: string };
};

/** Field that opens the platform's own date picker. Fills its container. */
export type DatePickerComponent = (props: DatePickerProps) => ReactNode;
