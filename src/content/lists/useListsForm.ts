import { useEffect } from 'react';
import { useAppDispatch, useAppSelector } from '@/app/store';
import type { Field } from '@/app/store/slice';
import { type ListsState, setListState } from './lists.state';

export type ListsFormField = 'emailToShare' | 'listName' | 'optionDaySelected' | 'optionSubscribeSelect';

/** State of the forms for lists. Keeps the typed text between visits, but clears the errors. */
export function useListsForm() {
  const dispatch = useAppDispatch();
  const form: ListsState = useAppSelector(({ ListsReducer }) => ListsReducer);
  useEffect(() => void dispatch(setListState({ prop: 'error', value: null })), [dispatch]);
  const change = <Prop extends ListsFormField>(prop: Prop, value: ListsState[Prop]) =>
    dispatch(setListState({ prop, value } as Field<ListsState>));
  return { form, change };
}
