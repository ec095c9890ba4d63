/*
 * Renders a group of scenes with the top-tab navigator and replaces the built-in bar with
 * `TopTabBar`. The caller supplies the router options and ready-made components. A scene is first
 * rendered when its tab is shown, and its key serves as the route's name.
 */
import { type MaterialTopTabBarProps, createMaterialTopTabNavigator } from '@react-navigation/material-top-tabs';
import type { ParamListBase, RouteProp } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { Colors } from '@/ui/theme/colors';
import { TopTabBar } from './TopTabBar';
import type { getRouterOptions } from './navigationState';
import type { SceneKey } from './sceneKeys';

const TopTabNavigator = createMaterialTopTabNavigator();

type TopTabConfig = {
  key: SceneKey;
  title: string;
  /**
   * Must be the same function on each render, or React unmounts the scene and loses its state.
   */
  component: (props: { route: RouteProp<ParamListBase, string> }) => ReactNode;
};

type TopTabsProps = {
  container: SceneKey;
  router: ReturnType<typeof getRouterOptions>;
  tabs: readonly TopTabConfig[];
  canSwipe: boolean;
};

/** Scenes as tabs, below a tab bar. */
export function TopTabs({ container, router, tabs, canSwipe }: TopTabsProps) {
  // Adds `container`, which the navigator doesn't pass to its bar.
  const renderStrip = (props: MaterialTopTabBarProps) => <TopTabBar container={container} {...props} />;
  return (
    <TopTabNavigator.Navigator
      {...router}
      screenOptions={{ lazy: true, swipeEnabled: canSwipe, sceneStyle: page }}
      tabBar={renderStrip}
    >
      {tabs.map(({ key, title, component }) => (
        <TopTabNavigator.Screen component={component} key={key} name={key} options={{ title }} />
      ))}
    </TopTabNavigator.Navigator>
  );
}

const page = { backgroundColor: Colors.white };
