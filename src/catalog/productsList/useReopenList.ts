import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useId } from 'react';
import { storeOf } from '@/account/session/session.rules';
import { type AppThunk, useAppDispatch, useAppSelector } from '@/app/store';
import { setProductListState } from './productsList.state';

/** Takes the list for a screen. False when it is that screen's already. */
const takeList =
  (screen: string): AppThunk<boolean> =>
  (dispatch, getState) => {
    if (getState().ProductsListReducer.screen === screen) return false;
    dispatch(setProductListState({ prop: 'screen', value: screen }));
    return true;
  };

/**
 * Opens the screen's list when it is first shown, and again when it comes back after another list was opened, or when the
 * customer has moved to another store.
 */
export function useReopenList(open: () => void): void {
  const dispatch = useAppDispatch();
  const isFocused = useIsFocused();
  const own = `${useId()} ${useAppSelector(storeOf)}`;
  const onOpen = useEffectEvent(open);
  useEffect(() => {
    if (isFocused && dispatch(takeList(own))) onOpen();
  }, [dispatch, isFocused, own]);
}
