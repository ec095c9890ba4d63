import { loadAsync } from 'expo-font';

/** Makes the typeface of paper tickets known. */
export const addFonts = (): void =>
  void loadAsync({ ticketing: require('@/resources/assets/fonts/ticketing.ttf') }).catch((error: unknown) =>
    console.log('No typeface for tickets', error),
  );
