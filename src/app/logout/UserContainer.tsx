import { useEffect } from 'react';
import { setUserLogout } from '@/account/session/user.actions';
import { openHome } from '@/app/router/RouteManager';
import { useAppDispatch } from '@/app/store';

/** Logs the customer out and resets the navigation to the home, if `logout` is set. */
export function UserContainer({ logout }: { logout?: boolean }) {
  const dispatch = useAppDispatch();
  useEffect(() => {
    if (!logout) return;
    void Promise.resolve(dispatch(setUserLogout())).then(openHome);
  }, [dispatch, logout]);
  return null;
}
