import { useAppDispatch, useAppSelector } from '@/app/store';
import { localAssets } from '@/ui/assets';
import { NoContent } from '@/ui/kit/NoContent';
import { strings } from '@/ui/texts';
import { apiGetHome } from './home.actions';

/** Says why there is nothing on the home, and loads it again. */
export function EmptyHome() {
  const dispatch = useAppDispatch();
  const failure = useAppSelector(({ HomeReducer }) => HomeReducer.error);
  return (
    <NoContent
      empty={strings('home.emptyList')}
      failure={failure || 'refused'}
      onRetry={() => void dispatch(apiGetHome())}
      picture={localAssets.icVemo}
    />
  );
}
