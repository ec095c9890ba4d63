import { useEffect } from 'react';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { type ListsState, setListState } from './lists.state';

export type Typed = 'emailToShare' | 'listName' | 'optionDaySelected' | 'optionSubscribeSelect';

/** State of the forms for lists. Keeps the typed text between visits, but clears the errors. */
export function useListsForm() {
  const dispatch = useAppDispatch();
  const form: ListsState = useAppSelector(({ ListsReducer }) => ListsReducer);
  useEffect(() => void dispatch(setListState({ prop: 'error', value: null })), [dispatch]);
  const change = (prop: Typed, value: string) => dispatch(setListState({ prop, value }));
  return { form, change };
}
