import { Animated, Platform } from 'react-native';

/** Returns an animation of a value to 0 or 1. `duration` is in milliseconds. Browsers have no native driver. */
export const animateTo = (value: Animated.Value, toValue: 0 | 1, duration: number) =>
  Animated.timing(value, { toValue, duration, useNativeDriver: Platform.OS !== 'web' });
