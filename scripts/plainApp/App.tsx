/*
 * Shows a hundred fixed rows of text in a tab navigator that is nested in a stack. The rows are
 * made when the module loads and go one way: from the store, through the selector in the home
 * screen, into the list. The benchmark's goals for start time and script size are multiples of
 * this app's results, so anything added here loosens them.
 */
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { configureStore } from '@reduxjs/toolkit';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider, useSelector } from 'react-redux';

type State = { rows: readonly string[] };

const initial: State = { rows: Array.from({ length: 100 }, (_, index) => `Row ${index}`) };
/**
 * Returns the same state for any action, so the selected rows keep their identity and the list
 * isn't rendered again.
 */
const store = configureStore({ reducer: (state: State = initial) => state });

const renderRow = ({ item }: { item: string }) => (
  <View style={styles.row}>
    <Text>{item}</Text>
  </View>
);

const Home = () => <FlatList data={useSelector(({ rows }: State) => rows)} renderItem={renderRow} />;

const Stack = createNativeStackNavigator();
const Tabs = createBottomTabNavigator();

const Main = () => (
  <Tabs.Navigator screenOptions={{ headerShown: false }} tabBar={() => null}>
    <Tabs.Screen component={Home} name="home" />
  </Tabs.Navigator>
);

/**
 * Minimal app with the navigation library of the real one, a Redux store and a list. `npm run bench` compares the two.
 */
export const App = () => (
  <Provider store={store}>
    <SafeAreaProvider>
      <NavigationContainer documentTitle={{ enabled: false }}>
        <Stack.Navigator screenOptions={{ headerShown: false }}>
          <Stack.Screen component={Main} name="main" />
        </Stack.Navigator>
      </NavigationContainer>
    </SafeAreaProvider>
  </Provider>
);

const styles = StyleSheet.create({ row: { height: 60, justifyContent: 'center', padding: 16 } });
