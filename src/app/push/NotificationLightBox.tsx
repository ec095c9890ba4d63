import { usePassage } from '@/app/links/usePassage';
import { useAppDispatch } from '@/app/store';
import { openNotificationTarget } from './openNotificationTarget';
import type { NotificationParams } from './notification';

export function NotificationLightBox(params: NotificationParams) {
  const dispatch = useAppDispatch();
  usePassage(() => dispatch(openNotificationTarget(params)));
  return null;
}
