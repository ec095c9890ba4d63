import type { Action } from '@reduxjs/toolkit';
import { useState } from 'react';
import { type Id, isSameId } from '@/api/parser';
import { type Load, useLoad } from '@/api/useLoad';
import { useOwnData } from '@/app/router/useOwnData';
import { type AppThunk, useAppDispatch } from '@/app/store';
import type { BlogPost } from './posts.rules';

type LoadPostOptions<Post extends BlogPost> = {
  /** Id of the selected post. */
  id: Id;
  /** The selected post. Empty until it has been loaded. */
  post: Partial<Post>;
  /** Creates the action that selects a post. */
  select: (id: Id) => AppThunk;
  /** Creates the action that stores a loaded post. */
  succeeded: (post: Post) => Action;
  load: Load;
};

const isLoaded = <Post extends BlogPost>(post: Partial<Post> | undefined): post is Post => post?.post_id !== undefined;

/**
 * Loads the post that was selected when the screen opened. If another post has been selected since, restores its own
 * when the screen regains focus, including what the customer has changed in it.
 */
export function useLoadPost<Post extends BlogPost>(options: LoadPostOptions<Post>): ReturnType<typeof useLoad> {
  const { id, post, select, succeeded, load } = options;
  const dispatch = useAppDispatch();
  const loading = useLoad(load);
  const [initialId] = useState(id);
  useOwnData(post, isSameId(id, initialId), (own) => {
    dispatch(select(initialId));
    if (isLoaded(own)) dispatch(succeeded(own));
    else loading.onRetry();
  });
  return loading;
}
