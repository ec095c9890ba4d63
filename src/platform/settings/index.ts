import Constants from 'expo-constants';
import { type Settings, readSettings } from '../../../settings';

/** The settings that the app was built with. */
export const settings: Settings = readSettings(Constants.expoConfig?.extra ?? {});
