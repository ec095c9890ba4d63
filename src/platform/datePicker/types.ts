import type { ReactNode } from 'react';

export type DatePickerProps = {
  /** For screen readers. */
  name: string | undefined;
  /** What the field shows; a tap on it opens the calendar. */
  children: ReactNode;
  /** Dates are written "DD/MM/YYYY"; an empty text stands for none. */
  date: string;
  latest?: string;
  onPick: (date: string) => void;
  /** What screen readers add when the date is wrong, and the id under which it is written. */
  error?: { id: string; message: string };
};

/** The platform's own calendar behind a field. It fills the box that it stands in. */
export type DatePicker = (props: DatePickerProps) => ReactNode;
