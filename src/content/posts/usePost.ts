import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { type Id, isSameId } from '@/api/parser';
import { type Load, useLoad } from '@/api/useLoad';
import { type AppThunk, useAppDispatch } from '@/app/store';

type Chosen = {
  /** The post that is chosen now, and the way to choose one. */
  id: Id;
  choose: (id: Id) => AppThunk;
  load: Load;
};

/** Reads the post for which a scene was opened, and again when it comes back after another one was chosen. */
export function usePost({ id, choose, load }: Chosen): ReturnType<typeof useLoad> {
  const dispatch = useAppDispatch();
  const loading = useLoad(load);
  const isFocused = useIsFocused();
  const [own] = useState(id);
  const onShown = useEffectEvent(() => {
    if (isSameId(id, own)) return;
    dispatch(choose(own));
    loading.onRetry();
  });
  useEffect(() => {
    if (isFocused) onShown();
  }, [isFocused]);
  return loading;
}
