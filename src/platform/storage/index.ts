/*
 * Wraps AsyncStorage so that callers pass and receive plain objects, while the library works with
 * lists of key and value pairs.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';

export type Storage = {
  /**
   * A name without a stored value yields null.
   */
  readAll: (names: readonly string[]) => Promise<Record<string, string | null>>;
  write: (entries: Readonly<Record<string, string>>) => Promise<void>;
  remove: (names: readonly string[]) => Promise<void>;
};

/** Key-value storage of the device. */
export const storage: Storage = {
  readAll: async (names) => Object.fromEntries(await AsyncStorage.multiGet(names)),
  write: async (entries) => {
    await AsyncStorage.multiSet(Object.entries(entries));
  },
  remove: async (names) => {
    await AsyncStorage.multiRemove(names);
  },
};
