/*
 * Draws stacks and bottom tabs in the browser with plain views, while React Navigation's routers
 * keep the state. Each navigator hands its props to `useNavigationBuilder` and draws one full-size
 * layer per route from the state and descriptors it gets back. Layers that aren't shown stay
 * mounted with `display: none`, so scenes keep what they hold. Stacks tell the stacks inside them
 * through `Beneath` whether Back leads anywhere.
 */
import type {
  BottomTabNavigationEventMap,
  BottomTabNavigationOptions,
  BottomTabNavigatorProps,
} from '@react-navigation/bottom-tabs';
import {
  NavigationProvider,
  type ParamListBase,
  StackActions,
  type StackActionHelpers,
  type StackNavigationState,
  StackRouter,
  type StackRouterOptions,
  type TabActionHelpers,
  type TabNavigationState,
  TabRouter,
  type TabRouterOptions,
  createNavigatorFactory,
  useNavigationBuilder,
} from '@react-navigation/native';
import type {
  NativeStackNavigationEventMap,
  NativeStackNavigationOptions,
  NativeStackNavigatorProps,
} from '@react-navigation/native-stack';
import { type ReactNode, createContext, useContext, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type * as phone from './navigators';

// The packages' own views bring headers, transitions and gestures, which the browser would load and never show.

type LayerProps = { isShown: boolean; isFocused: boolean; children: ReactNode };

/** A scene among others. One that isn't shown stays as it is. */
const Layer = ({ isShown, isFocused, children }: LayerProps) => (
  <View aria-hidden={!isFocused} style={[StyleSheet.absoluteFill, !isShown && styles.hidden]}>
    {children}
  </View>
);

/** Whether a scene stands beneath the stack. */
const Beneath = createContext(false);

function StackNavigator(props: NativeStackNavigatorProps) {
  const { state, descriptors, render } = useNavigationBuilder<
    StackNavigationState<ParamListBase>,
    StackRouterOptions,
    StackActionHelpers<ParamListBase>,
    NativeStackNavigationOptions,
    NativeStackNavigationEventMap
  >(StackRouter, props);
  // The first scene of a nested stack has index 0, so its own state can't tell whether Back leads
  // anywhere. The nearest outer stack passes that down.
  const isSomethingBeneath = useContext(Beneath);
  // The topmost opaque scene hides those below it, but transparent modals let it show through.
  // With two opaque scenes and a modal above them, this is 1: layer 0 is hidden, 1 and 2 are
  // shown, and only 2 is focused. If all are modals, it is -1 and every layer is shown.
  const lowest = state.routes.findLastIndex(({ key }) => descriptors[key]?.options.presentation !== 'transparentModal');
  return render(
    <View style={styles.fill}>
      {state.routes.map((route, index) => {
        const scene = descriptors[route.key];
        if (!scene) return null;
        const { options, navigation } = scene;
        const canGoBack = index > 0 || isSomethingBeneath;
        const back = canGoBack ? { title: undefined, href: undefined } : undefined;
        // The header is drawn outside `scene.render()`, so it needs its own provider for hooks in
        // it to find this route and not the parent's.
        return (
          <Layer isFocused={index === state.index} isShown={index >= lowest} key={route.key}>
            {options.headerShown !== false && (
              <NavigationProvider navigation={navigation} route={route}>
                <View style={styles.header}>{options.header?.({ back, options, route, navigation })}</View>
              </NavigationProvider>
            )}
            <Beneath.Provider value={canGoBack}>
              <View style={[styles.fill, options.contentStyle]}>{scene.render()}</View>
            </Beneath.Provider>
          </Layer>
        );
      })}
    </View>,
  );
}

function TabNavigator({ tabBar, ...props }: BottomTabNavigatorProps) {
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
  // Setting state while rendering makes React render again at once, before the tab is drawn. The
  // condition ends that loop. Keys are only added, so a tab once opened stays mounted.
  if (!opened.includes(shown)) setOpened([...opened, shown]);

  const left = useRef(shown);
  useEffect(() => {
    // Look up the tab that was left before the ref moves on to the new one.
    const route = state.routes.find(({ key }) => key === left.current);
    if (left.current === shown) return;
    left.current = shown;
    // A tab without a nested state has nothing to pop. The target is the key of the nested stack,
    // since the action would otherwise start at this tab navigator.
    if (route?.state?.key && descriptors[route.key]?.options.popToTopOnBlur) {
      navigation.dispatch({ ...StackActions.popToTop(), target: route.state.key });
    }
  }, [shown, state, descriptors, navigation]);

  return render(
    <View style={styles.fill}>
      <View style={styles.fill}>
        {state.routes.map(({ key }) => (
          <Layer isFocused={key === shown} isShown={key === shown} key={key}>
            {opened.includes(key) && descriptors[key]?.render()}
          </Layer>
        ))}
      </View>
      {tabBar?.({ state, descriptors, navigation, insets })}
    </View>,
  );
}

export const createNativeStackNavigator: typeof phone.createNativeStackNavigator =
  createNavigatorFactory(StackNavigator);
export const createBottomTabNavigator: typeof phone.createBottomTabNavigator = createNavigatorFactory(TabNavigator);

const styles = StyleSheet.create({
  fill: { flex: 1 },
  header: { zIndex: 1 },
  hidden: { display: 'none' },
});
