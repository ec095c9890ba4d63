/*
 * Draws the current tab and its bar from the state of React Navigation's tab router. Tabs opened
 * before stay mounted but hidden, and an effect resets the nested stack of a tab that was left if
 * its options ask for that.
 */
import type {
  BottomTabNavigationEventMap,
  BottomTabNavigationOptions,
  BottomTabNavigatorProps,
} from '@react-navigation/bottom-tabs';
import {
  type ParamListBase,
  StackActions,
  type TabActionHelpers,
  type TabNavigationState,
  TabRouter,
  type TabRouterOptions,
  useNavigationBuilder,
} from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Layer } from './Layer';

/** Scenes side by side above their tab bar. Each is drawn when it is first opened. */
export function TabNavigator({ tabBar, ...props }: BottomTabNavigatorProps) {
  const { state, descriptors, navigation, render } = useNavigationBuilder<
    TabNavigationState<ParamListBase>,
    TabRouterOptions,
    TabActionHelpers<ParamListBase>,
    BottomTabNavigationOptions,
    BottomTabNavigationEventMap
  >(TabRouter, props);
  const insets = useSafeAreaInsets();
  const shown = state.routes[state.index]?.key ?? '';
  const [opened, setOpened] = useState([shown]);
  // This runs during rendering, so the new tab is drawn without an empty frame first. Without the
  // check, it would render forever.
  if (!opened.includes(shown)) setOpened([...opened, shown]);

  const lastShown = useRef(shown);
  useEffect(() => {
    // The effect also runs when the state changes within the same tab. The ref still holds the
    // previous tab here, so read it before updating it.
    const left = state.routes.find(({ key }) => key === lastShown.current);
    lastShown.current = shown;
    if (!left?.state?.key || left.key === shown || !descriptors[left.key]?.options.popToTopOnBlur) return;
    navigation.dispatch({ ...StackActions.popToTop(), target: left.state.key });
  }, [shown, state, descriptors, navigation]);

  return render(
    <View style={styles.fill}>
      <View style={styles.fill}>
        {state.routes.map(({ key }) => (
          <Layer isShown={key === shown} key={key}>
            {opened.includes(key) && descriptors[key]?.render()}
          </Layer>
        ))}
      </View>
      {tabBar?.({ state, descriptors, navigation, insets })}
    </View>,
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
