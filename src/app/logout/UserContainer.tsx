import { useEffect } from 'react';
import { setUserLogout } from '@/account/session/user.actions';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppDispatch } from '@/app/store';

/** Opened when the session has ended: logs the customer out and returns to the tabs. */
export function UserContainer({ logout }: { logout?: boolean }) {
  const dispatch = useAppDispatch();
  useEffect(() => {
    if (!logout) return;
    void Promise.resolve(dispatch(setUserLogout())).then(() =>
      RouteManager.route(RouteManager.drawer, { type: 'reset' }),
    );
  }, [dispatch, logout]);
  return null;
}
