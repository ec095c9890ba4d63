/*
 * Turns the scene tree of `tree.ts` into nested navigators. At import, `createContainerComponent`
 * walks down from `main`: a container becomes a stack, bottom tabs or top tabs, and a leaf becomes
 * a component that renders its screen. These components are built once, because a new function on
 * each render would make React remount the scenes. While rendering, route parameters are applied
 * on top of the options fixed at import. `SceneTree` puts the result into an outer stack, together
 * with the light boxes.
 */
import { type BottomTabBarProps, createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { type ParamListBase, type RouteProp, useIsFocused } from '@react-navigation/native';
import { type NativeStackHeaderProps, createNativeStackNavigator } from '@react-navigation/native-stack';
import { type ComponentType, type ReactNode, useEffect } from 'react';
import { View } from 'react-native';
import { BottomTabBar } from '@/app/bars/BottomTabBar';
import { SceneBar } from '@/app/bars/SceneBar';
import { sceneMarkerProps } from '@/platform/focus';
import { strings } from '@/ui/texts';
import { inertProps } from '@/ui/kit/inertProps';
import { useSidePadding } from '@/ui/kit/useSidePadding';
import { Colors } from '@/ui/theme/colors';
import { RouteManager } from './RouteManager';
import { lazyScreen } from './lazyScreen';
import { getRouterOptions, hasOnlyTabsOnTop } from './navigationState';
import type { RouterParams, SceneOptions } from './scene';
import { scenes } from './scenes';
import { type Container, type Leaf, type Node, getInitialKey, isContainer, lightBoxes, main } from './tree';

type SceneProps = { route: RouteProp<ParamListBase, string> };
type SceneComponent = (props: SceneProps) => ReactNode;
type OptionalRouterParams = RouterParams | undefined;

/**
 * The cast gives all rows one shape, so the compiler doesn't check here that a screen gets the
 * props it needs.
 */
const getScene = ({ key }: Leaf) => scenes[key] as SceneOptions & { screen: ComponentType<object> };
const getSceneTitle = ({ title }: SceneOptions) => (title ? strings(title) : '');

/** Merges a node's options. Those in `tree.ts` override the scene's own, which override the container's. */
function mergeOptions(node: Node, container: Container): SceneOptions {
  // A nested container has no bar by default, since a stack inside it draws the bars of its own
  // scenes.
  if (isContainer(node)) return { bar: 'none', ...node.options };
  const { right, back, animated } = container.options;
  const { screen: _, ...options } = getScene(node);
  // An option set to `undefined` would otherwise erase the container's value. With `animated:
  // false` in the container, a scene's `animated: undefined` leaves false, its `animated: true`
  // wins, and a value in `node.options` beats both.
  const defined = Object.fromEntries(Object.entries(options).filter(([, value]) => value !== undefined));
  return { bar: 'standard', right, back, animated, ...defined, ...node.options };
}

function createSceneComponent(leaf: Leaf, options: SceneOptions): SceneComponent {
  const Screen = getScene(leaf).screen;
  return function SceneScreen({ route }: SceneProps) {
    const { onGone } = (route.params as OptionalRouterParams) ?? {};
    // `onGone` is returned as the cleanup, not called here: it runs when the scene unmounts, or
    // when another `onGone` replaces it.
    useEffect(() => onGone, [onGone]);
    return (
      <View {...sceneMarkerProps} style={fillStyle}>
        <Screen {...options.options} {...route.params} />
      </View>
    );
  };
}

/**
 * The options of a container aren't passed on; they matter only to the navigator around it.
 */
const createNodeComponent = (node: Node, options: SceneOptions): SceneComponent =>
  isContainer(node) ? createContainerComponent(node) : createSceneComponent(node, options);

/** Hides a scene from the keyboard and screen readers while it is behind another tab or a light box. */
function InertUnlessFocused({ children }: { children: ReactNode }) {
  const isFocused = useIsFocused();
  return (
    <View style={fillStyle} {...(isFocused ? undefined : inertProps)}>
      {children}
    </View>
  );
}

const renderSceneLayout = ({ children }: { children: ReactNode }) => (
  <InertUnlessFocused>{children}</InertUnlessFocused>
);

const Stack = createNativeStackNavigator();
const BottomTabs = createBottomTabNavigator();
/**
 * Created once here, not while rendering. Its code loads with the other screens, so the app's
 * start doesn't wait for it.
 */
const TopTabs = lazyScreen('TopTabs');

/**
 * Returns the function that renders a scene's bar. The scene's parameters `title` and `onBack` replace the default
 * title and action.
 */
const createBarRenderer =
  (options: SceneOptions) =>
  ({ route, back }: NativeStackHeaderProps) => {
    // `RouteManager.pop` can be handed over as a bare function because it doesn't use `this`.
    const params = route.params as OptionalRouterParams;
    return (
      <SceneBar
        bar={options.bar ?? 'standard'}
        canGoBack={back !== undefined}
        onBack={params?.onBack ?? RouteManager.pop}
        options={options}
        title={params?.title ?? getSceneTitle(options)}
      />
    );
  };

function createStackComponent(container: Container) {
  const screens = container.children.map((node) => {
    const options = mergeOptions(node, container);
    return {
      key: node.key,
      options,
      component: createNodeComponent(node, options),
      header: createBarRenderer(options),
    };
  });
  return function StackContainer() {
    // The options are a function of the route, so changed parameters take effect on an open scene:
    // `hideNavBar` can hide its bar, but can't show one whose `bar` is 'none'.
    return (
      <Stack.Navigator initialRouteName={getInitialKey(container)} screenOptions={{ contentStyle: pageStyle }}>
        {screens.map(({ key, options, component, header }) => (
          <Stack.Screen
            component={component}
            key={key}
            name={key}
            options={({ navigation, route }) => ({
              gestureEnabled: !hasOnlyTabsOnTop(navigation.getState()),
              header,
              headerShown: options.bar !== 'none' && !(route.params as OptionalRouterParams)?.hideNavBar,
              animation: options.animated === false ? 'none' : 'default',
            })}
          />
        ))}
      </Stack.Navigator>
    );
  };
}

const renderTabBar = (props: BottomTabBarProps) => <BottomTabBar {...props} />;

function createTabsComponent(container: Container) {
  // The merged options supply only the title here. The component gets none, which makes no
  // difference to a nested container.
  const screens = container.children.map((node) => ({
    key: node.key,
    title: getSceneTitle(mergeOptions(node, container)),
    component: createNodeComponent(node, {}),
  }));
  // Leaving the tab `myAccountGroup` takes a stack inside it back to its first scene; the other
  // tabs keep their open scenes.
  return function TabsContainer() {
    return (
      <BottomTabs.Navigator
        {...getRouterOptions(container)}
        screenLayout={renderSceneLayout}
        screenOptions={{ headerShown: false }}
        tabBar={renderTabBar}
      >
        {screens.map(({ key, title, component }) => (
          <BottomTabs.Screen
            component={component}
            key={key}
            name={key}
            options={{ title, popToTopOnBlur: key === 'myAccountGroup' }}
          />
        ))}
      </BottomTabs.Navigator>
    );
  };
}

function createTopTabsComponent(container: Container) {
  const tabs = container.children.map((node) => {
    const options = mergeOptions(node, container);
    return { key: node.key, title: getSceneTitle(options), component: createNodeComponent(node, options) };
  });
  // Swiping follows the container's `animated`, and is off if that isn't set.
  const canSwipe = container.options.animated ?? false;
  return () => (
    <TopTabs canSwipe={canSwipe} container={container.key} router={getRouterOptions(container)} tabs={tabs} />
  );
}

const componentBuilders = { stack: createStackComponent, tabs: createTabsComponent, topTabs: createTopTabsComponent };

/**
 * Calls itself through the builders and `createNodeComponent` until it reaches the leaves, so the
 * tree must not contain a cycle.
 */
function createContainerComponent(container: Container): () => ReactNode {
  return componentBuilders[container.kind](container);
}

/**
 * Runs at import, so `componentBuilders` and the `const` helpers used while building must stand
 * above it.
 */
const MainStack = createContainerComponent(main);

/**
 * With empty options, a light box gets its props from the route's parameters alone.
 */
const lightBoxScreens = lightBoxes.map((key) => ({ key, component: createSceneComponent({ key, options: {} }, {}) }));

/** The main stack. Keeps its scenes clear of the notch in landscape orientation. */
const MainScenes = () => (
  <View style={[fillStyle, useSidePadding()]}>
    <MainStack />
  </View>
);

/** The main stack, and the light boxes above it. */
export function SceneTree() {
  // The main stack stays mounted below an open light box, and `renderSceneLayout` makes it inert
  // for that time.
  return (
    <Stack.Navigator screenLayout={renderSceneLayout} screenOptions={{ headerShown: false }}>
      <Stack.Screen component={MainScenes} name={main.key} options={{ contentStyle: pageStyle }} />
      {lightBoxScreens.map(({ key, component }) => (
        <Stack.Screen
          component={component}
          key={key}
          name={key}
          options={{
            presentation: 'transparentModal',
            // Light boxes animate themselves.
            animation: 'none',
            gestureEnabled: false,
            contentStyle: transparentStyle,
          }}
        />
      ))}
    </Stack.Navigator>
  );
}

/**
 * These constants are read only while rendering, so they can stand below the code that uses them.
 */
const fillStyle = { flex: 1 };
const pageStyle = { backgroundColor: Colors.white };
const transparentStyle = { backgroundColor: 'transparent' };
