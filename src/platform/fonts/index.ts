import { loadAsync } from 'expo-font';

/** Loads the font of paper tickets. */
export const addTicketFont = (): void =>
  void loadAsync({ ticketing: require('@/resources/assets/fonts/ticketing.ttf') }).catch((error: unknown) =>
    console.log('Could not load the font of paper tickets', error),
  );
