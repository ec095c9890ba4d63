// The app's clocks go on as long as the phone does: no test waits for those that it has left behind.
for (const name of ['setInterval', 'setTimeout']) {
  const startClock = global[name];
  global[name] = (...given) => {
    const clock = startClock(...given);
    clock.unref?.();
    return clock;
  };
}

// The phone's services that tests may read and write: memory in their place.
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

// A dialog that one test leaves open must not keep back those of the next.
jest.mock('@/platform/dialogs', () => ({
  showDialog: (title, message, buttons) => require('react-native').Alert.alert(title, message, buttons),
}));

// The push service of a phone that gets its token at once, and no message.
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

// The maps' own code runs; what it looks for on the phone isn't there.
jest.mock('react-native-maps/src/specs/NativeAirMapsModule', () => ({ __esModule: true, default: {} }));

jest.mock('react-native-webview', () => ({ WebView: 'WebView' }));

jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);

require('react-native').NativeModules.PermissionsAndroid = { requestPermission: async () => 'granted' };
