// React Navigation warns that functions in a scene's parameters can't be saved. The app doesn't save them.
const { warn, error } = console;
console.warn = (...args) => String(args[0]).startsWith('Non-serializable values') || warn(...args);

// Lists render more rows after 50 ms. On a busy machine, that can be between two tests, where React warns about it.
console.error = (message, ...args) =>
  (String(message).startsWith('An update to %s inside a test') && args[0] === 'VirtualizedList') ||
  error(message, ...args);

// Storage in memory.
jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);

jest.mock('expo-secure-store', () => {
  const entries = new Map();
  return {
    getItemAsync: async (name) => entries.get(name) ?? null,
    setItemAsync: async (name, value) => void entries.set(name, value),
    deleteItemAsync: async (name) => void entries.delete(name),
  };
});

// Shows dialogs without the app's queue: a dialog that one test leaves open must not delay those of the next.
jest.mock('@/platform/dialogs', () => ({
  showDialog: (title, message, buttons) => require('react-native').Alert.alert(title, message, buttons),
}));

// A push token arrives as soon as the app asks for one. Messages never arrive.
jest.mock('expo-notifications', () => {
  const tokenListeners = [];
  return {
    addNotificationReceivedListener: () => {},
    addNotificationResponseReceivedListener: () => {},
    addPushTokenListener: (listener) => void tokenListeners.push(listener),
    clearLastNotificationResponse: () => {},
    getDevicePushTokenAsync: async () => tokenListeners.forEach((listener) => listener({ data: 'push-token' })),
    getLastNotificationResponse: () => null,
    getPermissionsAsync: async () => ({ granted: true }),
    requestPermissionsAsync: async () => ({ status: 'granted' }),
    setNotificationHandler: () => {},
  };
});

jest.mock('expo-audio', () => ({
  createAudioPlayer: () => ({ seekTo: async () => {}, play: () => {} }),
  setAudioModeAsync: async () => {},
}));

jest.mock('expo-screen-capture', () => ({
  addScreenshotListener: () => ({ remove: () => {} }),
  allowScreenCaptureAsync: async () => {},
  preventScreenCaptureAsync: async () => {},
}));

jest.mock('@react-native-community/datetimepicker', () => ({
  __esModule: true,
  default: 'DateTimePicker',
  DateTimePickerAndroid: { open: jest.fn() },
}));

// Mocks the native module of the maps, not their components.
jest.mock('react-native-maps/src/specs/NativeAirMapsModule', () => ({ __esModule: true, default: {} }));

// The picker sends commands to its native view. The test renderer has none.
jest.mock('@react-native-picker/picker/dist/commonjs/AndroidDropdownPickerNativeComponent', () => ({
  __esModule: true,
  default: 'RNCAndroidDropdownPicker',
  Commands: { setNativeSelected: () => {} },
}));

jest.mock('react-native-webview', () => ({ WebView: 'WebView' }));

jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);

require('react-native').NativeModules.PermissionsAndroid = {
  requestMultiplePermissions: async (names) => Object.fromEntries(names.map((name) => [name, 'granted'])),
};
