import { useAppDispatch, useAppSelector } from '@/app/store';
import { localAssets } from '@/ui/assets';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { strings } from '@/ui/texts';
import { HomePlaceholder } from './HomePlaceholder';
import { apiGetHome } from './home.actions';

/** Until the home has been asked for, and while it is on its way, its room is kept; then it is said why there is nothing. */
export function EmptyHome() {
  const dispatch = useAppDispatch();
  const failure = useAppSelector(({ HomeReducer }) => HomeReducer.error);
  const isLoading = useAppSelector(({ HomeReducer }) => HomeReducer.isLoading);
  // Not yet when it is first drawn.
  const isAsked = useAppSelector(({ AppReducer }) => AppReducer.appIsReady);
  if (isLoading || !isAsked) return <HomePlaceholder />;
  return (
    <LoadStatus
      empty={strings('home.emptyList')}
      failure={failure || false}
      onRetry={() => void dispatch(apiGetHome())}
      picture={localAssets.icVemo}
    />
  );
}
