import { RouteManager } from '@/app/router/RouteManager';
import { goBackOneStep } from '@/app/router/useBackStep';

/** Handles the phone's back button. Returns false on the home, where the phone leaves the app. */
export function onBackAndroid(): boolean {
  if (RouteManager.currentScene() === RouteManager.home) return false;
  if (!goBackOneStep()) RouteManager.pop();
  return true;
}
