export type * from './types';
import { createAudioPlayer, setAudioModeAsync } from 'expo-audio';
import type { LoadSound } from './types';

export const loadSound: LoadSound = (file) => {
  void setAudioModeAsync({ playsInSilentMode: true, interruptionMode: 'mixWithOthers' });
  const player = createAudioPlayer(file);
  return () => {
    // After the first time, the player is at the end.
    void player.seekTo(0);
    player.play();
  };
};
