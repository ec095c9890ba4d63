import { createAction, createReducer, original } from '@reduxjs/toolkit';
import { type LoadFailure, listOf, number, oneOf, record, text } from '@/api/parser';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';
import { type Banner, parseBanner } from '../banners/banners.rules';
import { type Product, parseProduct } from '../product/product.state';

export const HomeBlockType = { BANNER: 'banner', QR_USER: 'qr_user', RECOMMENDED: 'recommended' } as const;

/** Block of the home screen. Blocks are sorted by `position`. */
export type HomeBlock = {
  block_type: (typeof HomeBlockType)[keyof typeof HomeBlockType];
  position?: number;
  /** Title of the recommended products. */
  description?: string;
  block_data?: { banner?: Banner; recommended?: Product[] };
};

export const parseHomeBlock = record<HomeBlock>(
  { block_type: oneOf(...Object.values(HomeBlockType)) },
  {
    position: number,
    description: text,
    block_data: record({}, { banner: parseBanner, recommended: listOf(parseProduct) }),
  },
);

export const HomeTypes = actionTypes(
  'CLEAR_DATA_HOMES',
  'GET_HOMES_START',
  'GET_HOMES_SUCCESS',
  'GET_HOMES_FAILED',
  'SET_LOADING_HOMES',
  'SET_DATA_HOME',
);

export type HomeState = {
  data: HomeBlock[];
  /** Failure of the last request. */
  error: LoadFailure | '';
  isLoading: boolean;
  /** If false, the home skips its requests the next time it mounts. */
  loadApiHomes: boolean;
  /** If false, the home doesn't fetch the cart and the reservation the next time. */
  loadApiCart: boolean;
};

const initial: HomeState = { data: [], error: '', isLoading: false, loadApiHomes: true, loadApiCart: true };

export const getHomesStart = createAction(HomeTypes.GET_HOMES_START);
export const getHomesSuccess = createAction<{ homes: HomeBlock[] }>(HomeTypes.GET_HOMES_SUCCESS);
export const getHomesFailed = createAction<LoadFailure>(HomeTypes.GET_HOMES_FAILED);
export const setLoadingState = createAction<boolean>(HomeTypes.SET_LOADING_HOMES);
export const setHomeDataState = createAction<Field<HomeState>>(HomeTypes.SET_DATA_HOME);
export const clearDataHome = createAction(HomeTypes.CLEAR_DATA_HOMES);

export const HomeReducer = slice({
  key: 'HomeReducer',
  owner: 'device',
  unsaved: ['isLoading', 'loadApiHomes', 'loadApiCart'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(getHomesStart, (state) => {
        state.error = '';
      })
      .addCase(getHomesSuccess, (state, { payload }) => {
        state.error = '';
        const data = payload.homes.toSorted((a, b) => (a.position ?? 0) - (b.position ?? 0));
        // If the response contains no change, keep the object, to avoid rendering and saving it again.
        if (JSON.stringify(data) !== JSON.stringify(original(state)?.data)) state.data = data;
      })
      .addCase(getHomesFailed, (state, { payload }) => {
        state.error = payload;
      })
      .addCase(setLoadingState, (state, { payload }) => {
        state.isLoading = payload;
      })
      .addCase(setHomeDataState, setField)
      .addCase(clearDataHome, () => initial),
  ),
});
