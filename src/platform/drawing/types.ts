import type { Path } from 'react-native-svg';

/** Changes a path without rendering, so that it follows a finger on slow phones, too. */
export type SetPathData = (path: Path | null, data: string) => void;
