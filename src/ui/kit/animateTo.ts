import { Animated, Platform } from 'react-native';

/** Animates a value to 0 or 1, in `duration` milliseconds. Browsers have no native driver. */
export const animateTo = (value: Animated.Value, toValue: 0 | 1, duration: number) =>
  Animated.timing(value, { toValue, duration, useNativeDriver: Platform.OS !== 'web' });
