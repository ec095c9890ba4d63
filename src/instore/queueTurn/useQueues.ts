import { useCallback, useLayoutEffect } from 'react';
import { usePolledLoad } from '@/api/usePolledLoad';
import { getVemoTurnUpdateFrequency } from '@/app/configuration/app.parsers';
import { useClose } from '@/app/router/useClose';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { apiGetVemoTurn, apiPostVemoTurn } from './vemoTurn.actions';
import { type VemoTurnItem, setVemoTurnState } from './vemoTurn.state';

/**
 * Polls the queues of the current shop. Closes the screen if the backend refuses a request. The returned `takeNumber`
 * takes a number at one counter, or without an argument at every counter.
 */
export function useQueues() {
  const dispatch = useAppDispatch();
  const close = useClose();
  const turns = useAppSelector(({ VemoTurnReducer }) => VemoTurnReducer.dataVemoTurn);
  const period = useAppSelector(({ AppReducer }) => getVemoTurnUpdateFrequency(AppReducer.vemoTurnInfo));

  useLayoutEffect(() => {
    // Clear the numbers of an earlier visit or another shop.
    dispatch(setVemoTurnState({ prop: 'dataVemoTurn', value: [] }));
  }, [dispatch]);

  const load = useCallback(() => apiGetVemoTurn(close), [close]);
  const loading = usePolledLoad(load, period);

  const takeNumber = (item?: VemoTurnItem) => dispatch(apiPostVemoTurn(close, item));
  return { turns, loading, takeNumber };
}
