import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useId } from 'react';
import { selectStoreCode } from '@/account/session/session.rules';
import { type AppThunk, useAppDispatch, useAppSelector } from '@/app/store';
import { setProductListState } from './productsList.state';

/** Claims the shared list state for a screen. Returns false if the screen already has it. */
const claimListState =
  (screen: string): AppThunk<boolean> =>
  (dispatch, getState) => {
    if (getState().ProductsListReducer.screen === screen) return false;
    dispatch(setProductListState({ prop: 'screen', value: screen }));
    return true;
  };

/**
 * Calls `open` when the screen first gets the focus, when it gets the focus back from another product list, and when
 * the online store has changed.
 */
export function useReopenList(open: () => void): void {
  const dispatch = useAppDispatch();
  const isFocused = useIsFocused();
  const screen = `${useId()} ${useAppSelector(selectStoreCode)}`;
  const onOpen = useEffectEvent(open);
  useEffect(() => {
    if (isFocused && dispatch(claimListState(screen))) onOpen();
  }, [dispatch, isFocused, screen]);
}
