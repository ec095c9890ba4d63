import type { Action } from '@reduxjs/toolkit';
import { useId, useLayoutEffect, useMemo } from 'react';
import { type Load, useLoad } from '@/api/useLoad';
import { useOwnData } from '@/app/router/useOwnData';
import { type AppThunk, useAppDispatch } from '@/app/store';

type LoadPostsOptions<State> = {
  /** State of the slice, which has room for one list. */
  state: State;
  clear: () => Action;
  setFields: (changes: Partial<State>) => AppThunk;
  load: Load;
};

/**
 * Loads a list of posts. If the same scene has been opened again above it, restores the list's posts and its chosen
 * category when the screen regains focus.
 */
export function useLoadPosts<State extends { screen: string }>(
  options: LoadPostsOptions<State>,
): ReturnType<typeof useLoad> {
  const { state, clear, setFields, load } = options;
  const dispatch = useAppDispatch();
  const screen = useId();
  useLayoutEffect(() => {
    dispatch(clear());
    dispatch(setFields({ screen } as Partial<State>));
  }, [clear, dispatch, screen, setFields]);

  const loading = useLoad(load);
  const { isLoading } = loading;
  const list = useMemo(() => ({ state, isLoading }), [isLoading, state]);
  useOwnData(list, state.screen === screen, (own) => {
    if (!own) return;
    dispatch(setFields(own.state));
    // The other list has replaced the pending request.
    if (own.isLoading) loading.onRetry();
  });
  return loading;
}
