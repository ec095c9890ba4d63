import { RouteManager } from '@/app/router/RouteManager';
import { isAtStart } from '@/app/router/navigation';
import { goBackOneStep } from '@/app/router/useBackStep';

/** Handles the back button of Android or the browser. Returns false on the home, where the button leaves the app. */
export function onBackAndroid(): boolean {
  if (isAtStart()) return false;
  if (!goBackOneStep()) RouteManager.pop();
  return true;
}
