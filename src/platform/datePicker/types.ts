import type { ReactNode } from 'react';

export type DatePickerProps = {
  /** Name for screen readers. */
  name: string | undefined;
  /** Content of the field. A tap on it opens the calendar. */
  children: ReactNode;
  /** Selected date as "DD/MM/YYYY", or an empty string. */
  date: string;
  maxDate?: string;
  onPick: (date: string) => void;
  /** Error message for screen readers, and the id of the element that shows it. */
  error?: { id: string; message: string };
};

/** The platform's own date picker. It fills the box around it. */
export type DatePicker = (props: DatePickerProps) => ReactNode;
