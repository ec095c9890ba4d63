import { usePassage } from '@/app/links/usePassage';
import { useAppDispatch } from '@/app/store';
import { followNotification } from './followNotification';
import type { NotificationParams } from './notification';

export function NotificationLightBox(params: NotificationParams) {
  const dispatch = useAppDispatch();
  usePassage(() => dispatch(followNotification(params)));
  return null;
}
