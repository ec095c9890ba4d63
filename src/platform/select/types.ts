import type { ReactNode } from 'react';

export type SelectProps = {
  /** For screen readers. */
  name: string | undefined;
  options: readonly string[];
  /** The position of the option that is shown; -1 when it is none of them. */
  chosen: number;
  onChoose: (position: number) => void;
  disabled?: boolean;
  /** Colour of the shown option. */
  color: string;
  /** Colour of the arrow that tells of the list, where the platform draws one. */
  arrowColor?: string;
  /** Colour of the buttons' bar, where the options open in a panel. */
  barColor: string;
  /** What screen readers add when the choice is wrong, and the id under which it is written. */
  error?: { id: string; message: string };
};

/** The platform's own list of options, opened by a tap. It fills the box that it stands in. */
export type Select = (props: SelectProps) => ReactNode;
