import { useState } from 'react';

type Loading = { isLoading: boolean; onRetry: () => void };

/** Props for `PullToRefresh`. Its spinner only shows for a refresh by pulling, not for other loads. */
export function usePullToRefresh({ isLoading, onRetry }: Loading): { refreshing: boolean; onRefresh: () => void } {
  const [refreshing, setRefreshing] = useState(false);
  if (refreshing && !isLoading) setRefreshing(false);
  const onRefresh = () => {
    setRefreshing(true);
    onRetry();
  };
  return { refreshing, onRefresh };
}
