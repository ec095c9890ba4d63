import { useState } from 'react';

type Loading = { isLoading: boolean; onRetry: () => void };

/** What `PullToRefresh` needs: its sign shows while something loads because it was pulled, and at no other time. */
export function usePullToRefresh({ isLoading, onRetry }: Loading): { refreshing: boolean; onRefresh: () => void } {
  const [refreshing, setRefreshing] = useState(false);
  if (refreshing && !isLoading) setRefreshing(false);
  const onRefresh = () => {
    setRefreshing(true);
    onRetry();
  };
  return { refreshing, onRefresh };
}
