import { createNavigatorFactory } from '@react-navigation/native';
import type * as phone from '.';
import { StackNavigator } from './StackNavigator';
import { TabNavigator } from './TabNavigator';

// The packages' own views bring headers, transitions and gestures, which the browser would load and never show.
export const createNativeStackNavigator: typeof phone.createNativeStackNavigator =
  createNavigatorFactory(StackNavigator);
export const createBottomTabNavigator: typeof phone.createBottomTabNavigator = createNavigatorFactory(TabNavigator);
