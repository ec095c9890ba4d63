import { Animated, Platform } from 'react-native';

/** Moves a value between 0 and 1; phones do it beside the app's own work, browsers have no such place. */
export const animateTo = (value: Animated.Value, toValue: 0 | 1, duration: number) =>
  Animated.timing(value, { toValue, duration, useNativeDriver: Platform.OS !== 'web' });
