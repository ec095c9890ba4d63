import { RouteManager } from '@/app/router/RouteManager';
import { navigation } from '@/app/router/navigation';
import type { RouterParams } from '@/app/router/scene';

/**
 * Answers the phone's back button: whether the app has dealt with the press. On the home the phone does. Elsewhere it
 * does what the bar's back control would: a question that waits behind a page comes back.
 */
export function onBackAndroid(): boolean {
  if (RouteManager.currentScene() === RouteManager.home) return false;
  const { onBack = RouteManager.pop }: RouterParams = navigation.getCurrentRoute()?.params ?? {};
  onBack();
  return true;
}
