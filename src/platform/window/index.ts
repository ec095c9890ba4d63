/*
 * Reads the window's current size from React Native at each call.
 */
import { Dimensions } from 'react-native';
import type { GetWindowSize } from './types';

export const getWindowSize: GetWindowSize = () => Dimensions.get('window');
