export type * from './types';
import { createAudioPlayer, setAudioModeAsync } from 'expo-audio';
import type { PrepareSound } from './types';

export const prepareSound: PrepareSound = (file) => {
  void setAudioModeAsync({ playsInSilentMode: true, interruptionMode: 'mixWithOthers' });
  const player = createAudioPlayer(file);
  return () => {
    // After the first time, the player is at the end.
    void player.seekTo(0);
    player.play();
  };
};
