/*
 * Reads the settings from Expo's `extra` config once, on import.
 */
import Constants from 'expo-constants';
import { type Settings, readSettings } from '../../../settings';

export const settings: Settings = readSettings(Constants.expoConfig?.extra ?? {});
