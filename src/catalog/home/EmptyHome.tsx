import { useAppDispatch, useAppSelector } from '@/app/store';
import { localAssets } from '@/ui/assets';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { strings } from '@/ui/texts';
import { HomePlaceholder } from './HomePlaceholder';
import { apiGetHome } from './home.actions';

/** Shown instead of an empty home: a placeholder while it loads, then the reason why it is empty. */
export function EmptyHome() {
  const dispatch = useAppDispatch();
  const failure = useAppSelector(({ HomeReducer }) => HomeReducer.error);
  const isLoading = useAppSelector(({ HomeReducer }) => HomeReducer.isLoading);
  // False until `loadHomeScreen` runs: the request hasn't started yet.
  const isRequested = useAppSelector(({ AppReducer }) => AppReducer.appIsReady);
  if (isLoading || !isRequested) return <HomePlaceholder />;
  return (
    <LoadStatus
      empty={strings('home.emptyList')}
      failure={failure || false}
      onRetry={() => void dispatch(apiGetHome())}
      image={localAssets.icVemo}
    />
  );
}
