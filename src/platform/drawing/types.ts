import type { Path } from 'react-native-svg';

/** Leads a drawn line along another course at once, without a render: it follows a finger on old phones, too. */
export type Redraw = (line: Path | null, course: string) => void;
