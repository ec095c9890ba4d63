import { useOwnChoice } from '@/app/router/useOwnData';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { setListState } from './lists.state';

/** Selects the scene's own list again when the customer returns to it. */
export function useOwnList(): void {
  const dispatch = useAppDispatch();
  const selected = useAppSelector(({ ListsReducer }) => ListsReducer.listSelected);
  useOwnChoice(selected, (value) => dispatch(setListState({ prop: 'listSelected', value })));
}
