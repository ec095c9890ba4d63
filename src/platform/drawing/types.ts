import type { Path } from 'react-native-svg';

/** Changes the shape of a path without a React render, so that it follows a finger on slow phones, too. */
export type SetPathData = (path: Path | null, data: string) => void;
