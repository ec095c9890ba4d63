import { useCloseAndRun } from '@/app/links/useCloseAndRun';
import { useAppDispatch } from '@/app/store';
import { openNotificationTarget } from './openNotificationTarget';
import type { NotificationParams } from './notification';

/** Renders nothing: closes itself, and then opens the scene of a push message. */
export function NotificationLightBox(params: NotificationParams) {
  const dispatch = useAppDispatch();
  useCloseAndRun(() => dispatch(openNotificationTarget(params)));
  return null;
}
