import { useEffect } from 'react';
import { setDataApp } from '@/app/configuration/app.actions';
import { PendingScreen } from '@/app/router/PendingScreen';
import { useAppDispatch } from '@/app/store';
import { strings } from '@/ui/texts';

/** The home. Once it is shown, what came from outside may open its scenes. */
export function HomeScreen() {
  const dispatch = useAppDispatch();
  useEffect(() => {
    dispatch(setDataApp({ prop: 'appIsReady', value: true }));
  }, [dispatch]);
  return <PendingScreen name="home" title={strings('title.home')} />;
}
