import { RouteManager } from '@/app/router/RouteManager';

/** Answers the phone's back button: whether the app has dealt with the press. On the home the phone does. */
export function onBackAndroid(): boolean {
  if (RouteManager.currentScene() === RouteManager.home) return false;
  RouteManager.pop();
  return true;
}
