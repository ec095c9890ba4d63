import { useState } from 'react';

type PullToRefreshOptions = { isLoading: boolean; onRetry: () => void };

/** Props for `PullToRefresh`. Its spinner only shows for a refresh by pulling, not for other loads. */
export function usePullToRefresh({ isLoading, onRetry }: PullToRefreshOptions): {
  refreshing: boolean;
  onRefresh: () => void;
} {
  const [refreshing, setRefreshing] = useState(false);
  if (refreshing && !isLoading) setRefreshing(false);
  const onRefresh = () => {
    setRefreshing(true);
    onRetry();
  };
  return { refreshing, onRefresh };
}
