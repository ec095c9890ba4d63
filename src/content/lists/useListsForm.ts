import { useEffect } from 'react';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { type ListsState, setListState } from './lists.state';

export type Typed = 'emailToShare' | 'listName' | 'optionDaySelected' | 'optionSubscribeSelect';

/** What is typed and chosen about lists. It is still there the next time; what was wrong with it isn't. */
export function useListsForm() {
  const dispatch = useAppDispatch();
  const form: ListsState = useAppSelector(({ ListsReducer }) => ListsReducer);
  useEffect(() => void dispatch(setListState({ prop: 'error', value: null })), [dispatch]);
  const change = (prop: Typed, value: string) => dispatch(setListState({ prop, value }));
  return { form, change };
}
