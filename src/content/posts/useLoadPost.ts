import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { type Id, isSameId } from '@/api/parser';
import { type Load, useLoad } from '@/api/useLoad';
import { type AppThunk, useAppDispatch } from '@/app/store';

type LoadPostOptions = {
  /** Id of the selected post. */
  id: Id;
  /** Creates the action that selects a post. */
  select: (id: Id) => AppThunk;
  load: Load;
};

/**
 * Loads the post that was selected when the screen opened. Loads it again when the screen regains focus and another
 * post has been selected since.
 */
export function useLoadPost({ id, select, load }: LoadPostOptions): ReturnType<typeof useLoad> {
  const dispatch = useAppDispatch();
  const loading = useLoad(load);
  const isFocused = useIsFocused();
  const [initialId] = useState(id);
  const onShown = useEffectEvent(() => {
    if (isSameId(id, initialId)) return;
    dispatch(select(initialId));
    loading.onRetry();
  });
  useEffect(() => {
    if (isFocused) onShown();
  }, [isFocused]);
  return loading;
}
