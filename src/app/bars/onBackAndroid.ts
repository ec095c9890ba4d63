import { RouteManager } from '@/app/router/RouteManager';
import { takeBackStep } from '@/app/router/useBackStep';

/** Answers the phone's back button: whether the app has dealt with the press. On the home the phone does. */
export function onBackAndroid(): boolean {
  if (RouteManager.currentScene() === RouteManager.home) return false;
  if (!takeBackStep()) RouteManager.pop();
  return true;
}
