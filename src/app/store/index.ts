/*
 * Combines the slices into one reducer and builds the Redux store, along with the typed hooks and
 * thunk types for using it. Actions go to the reducers of the slices, except `restoreState`, which
 * the root reducer handles itself because it replaces all slices at once. The app's own store also
 * gets a persistor, and thunks receive the pending requests as their extra argument.
 */
import {
  type Action,
  type Reducer,
  type ThunkAction,
  type ThunkDispatch,
  type UnknownAction,
  combineReducers,
  configureStore,
} from '@reduxjs/toolkit';
import { useDispatch, useSelector } from 'react-redux';
import { type PendingRequests, createPendingRequests } from '@/api/pendingRequests';
import { restoreState, startPersistor } from './persistor';
import type { Slice } from './slice';
import { type RootState, slices } from './slices';

export type { RootState } from './slices';
export type AppThunk<Result = void> = ThunkAction<Result, RootState, PendingRequests, UnknownAction>;
export type AppDispatch = ThunkDispatch<RootState, PendingRequests, UnknownAction>;

export const useAppDispatch = useDispatch.withTypes<AppDispatch>();
export const useAppSelector = useSelector.withTypes<RootState>();

const allSlices: readonly Slice[] = slices as readonly unknown[] as readonly Slice[];
const slicesReducer = combineReducers(Object.fromEntries(allSlices.map(({ key, reducer }) => [key, reducer])));

const rootReducer = ((state, action: Action) => {
  if (!restoreState.match(action)) return slicesReducer(state, action);
  // Lays the given fields over the initial ones: with the initial state `{ a: 1, b: 2 }`, the
  // payload `{ b: 5 }` results in `{ a: 1, b: 5 }`. A slice that the payload lacks gets a fresh
  // copy of its initial state, since `Object.assign` skips undefined.
  const restored = allSlices.map(({ key, initial }) => [key, Object.assign({}, initial, action.payload[key])]);
  return Object.fromEntries(restored);
}) as Reducer<RootState>;

/** Creates the store without the saved state. Tests use it directly. */
export const makeStore = (preloadedState?: Partial<RootState>, pendingRequests = createPendingRequests()) =>
  configureStore({
    reducer: rootReducer,
    preloadedState: preloadedState as RootState | undefined,
    middleware: (defaults) =>
      defaults({
        thunk: { extraArgument: pendingRequests },
        immutableCheck: false,
        serializableCheck: false,
        actionCreatorCheck: false,
      }),
  });

export type AppStore = ReturnType<typeof makeStore>;

/** Creates the store and starts to restore its saved state. Call it once per start. */
export function createAppStore() {
  const pendingRequests = createPendingRequests();
  const store = makeStore(undefined, pendingRequests);
  const persistor = startPersistor(store, allSlices);
  // Set afterwards because the two depend on each other: the store needs `pendingRequests` for its
  // middleware, and `flush` exists only once the persistor has the store.
  pendingRequests.save = persistor.flush;
  return { store, persistor };
}
