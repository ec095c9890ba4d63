import type { ReactNode } from 'react';

export type SelectProps = {
  /** Name for screen readers. */
  name: string | undefined;
  options: readonly string[];
  /** Index of the selected option, or -1. */
  chosen: number;
  /** Called only if the customer selects another option. */
  onChoose: (position: number) => void;
  disabled?: boolean;
  /** Text color of the selected option. */
  color: string;
  /** Color of the drop-down arrow, on Android and in browsers. */
  arrowColor?: string;
  /** Background color of the panel's button bar (iOS). */
  barColor: string;
  /** Error message for screen readers, and the id of the element that shows it. */
  error?: { id: string; message: string };
};

/** Field that opens the platform's own list of options. As wide as its container. */
export type SelectComponent = (props: SelectProps) => ReactNode;
