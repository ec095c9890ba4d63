import { isAvailableAsync, requestReview } from 'expo-store-review';
import { Platform } from 'react-native';
import type { AskForReview } from './types';

export const askForReview: AskForReview = async ({ android, ios }) => {
  if (!(Platform.OS === 'ios' ? ios : android)) return;
  try {
    if (await isAvailableAsync()) await requestReview();
  } catch (error) {
    console.log('Could not ask for a review', error);
  }
};
