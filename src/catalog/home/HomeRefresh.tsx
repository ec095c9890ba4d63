import type { RefreshControlProps } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { PullToRefresh } from '@/ui/kit/PullToRefresh';
import { apiGetHome } from './home.actions';

/** Loads the home anew when it is pulled down. It looks for itself whether that is going on: the rows stay as they are. */
export function HomeRefresh({ isFilled, ...props }: Partial<RefreshControlProps> & { isFilled: boolean }) {
  const dispatch = useAppDispatch();
  const isLoading = useAppSelector(({ HomeReducer }) => HomeReducer.isLoading);
  return (
    <PullToRefresh
      {...props}
      onRefresh={() => void dispatch(apiGetHome(isFilled))}
      refreshing={isLoading && isFilled}
    />
  );
}
