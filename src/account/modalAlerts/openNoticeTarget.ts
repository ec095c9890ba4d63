/*
 * Turns a scene key into a thunk that calls the push router, adding the `anniversary2020` title if
 * there is one.
 */
import { routingViewPushNotification } from '@/app/push/pushRouting';
import type { AppThunk } from '@/app/store';

export const openNoticeTarget =
  (sceneKey: string): AppThunk =>
  (_dispatch, getState) =>
    routingViewPushNotification(sceneKey, undefined, undefined, getState().AppReducer.anniversary2020?.title);
