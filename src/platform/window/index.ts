import { Dimensions } from 'react-native';
import type { ReadWindowSize } from './types';

export const windowSize: ReadWindowSize = () => Dimensions.get('window');
