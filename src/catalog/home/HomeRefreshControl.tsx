import type { RefreshControlProps } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { PullToRefresh } from '@/ui/kit/PullToRefresh';
import { apiGetHome } from './home.actions';

/**
 * Pull-to-refresh for the home. Reads the loading state itself, so that the home's list doesn't render when that state
 * changes.
 */
export function HomeRefreshControl({ hasContent, ...props }: Partial<RefreshControlProps> & { hasContent: boolean }) {
  const dispatch = useAppDispatch();
  const isLoading = useAppSelector(({ HomeReducer }) => HomeReducer.isLoading);
  return (
    <PullToRefresh
      {...props}
      onRefresh={() => void dispatch(apiGetHome(hasContent))}
      refreshing={isLoading && hasContent}
    />
  );
}
