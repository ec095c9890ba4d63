/*
 * Draws each route of a stack as a layer over the previous ones, with the state and descriptors
 * that React Navigation's stack router provides. Covered scenes stay mounted but hidden, and each
 * layer tells the stacks inside it whether Back has somewhere to go.
 */
import {
  NavigationProvider,
  type ParamListBase,
  type StackActionHelpers,
  type StackNavigationState,
  StackRouter,
  type StackRouterOptions,
  useNavigationBuilder,
} from '@react-navigation/native';
import type {
  NativeStackNavigationEventMap,
  NativeStackNavigationOptions,
  NativeStackNavigatorProps,
} from '@react-navigation/native-stack';
import { createContext, useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import { Layer } from './Layer';

/** Whether there is a scene to go back to beneath the stack. */
const Beneath = createContext(false);

/** Scenes on top of each other, each with the header that its options draw. */
export function StackNavigator(props: NativeStackNavigatorProps) {
  const { state, descriptors, render } = useNavigationBuilder<
    StackNavigationState<ParamListBase>,
    StackRouterOptions,
    StackActionHelpers<ParamListBase>,
    NativeStackNavigationOptions,
    NativeStackNavigationEventMap
  >(StackRouter, props);
  const isSceneBeneath = useContext(Beneath);
  // Layers from this index up are shown. For an opaque scene at 0 and a transparent modal at 1, it
  // is 0, so both are visible but only the modal is focused.
  const lowestShown = state.routes.findLastIndex(
    ({ key }) => descriptors[key]?.options.presentation !== 'transparentModal',
  );

  return render(
    <View style={styles.fill}>
      {state.routes.map((route, index) => {
        const scene = descriptors[route.key];
        if (!scene) return null;
        const { options, navigation } = scene;
        // Even at index 0, a scene can go back if an outer stack has a scene below this one.
        const canGoBack = index > 0 || isSceneBeneath;
        const back = canGoBack ? { title: undefined, href: undefined } : undefined;
        return (
          <Layer isFocused={index === state.index} isShown={index >= lowestShown} key={route.key}>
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

/**
 * The header precedes the content in the tree, so its `zIndex` keeps it on top where the two
 * overlap.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  header: { zIndex: 1 },
});
