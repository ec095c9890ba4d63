import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';

/** A CMS page or block. `content` is HTML. */
export type CmsContent = { content?: string };

export type CmsState = {
  /** Key of the selected page. */
  cmsSelect: string;
  /** Key of the selected block. */
  cmsBlockSelect: string;
  dataCms: CmsContent | '';
  dataCmsBlock: CmsContent | '';
  isLoadingCms: boolean;
  isLoadingCmsBlock: boolean;
  /** True while the selected block is shown in a panel on top of the app. */
  showBlockCms: boolean;
};

export const CmsTypes = actionTypes(
  'SET_CMS_STATE',
  'GET_CMS_SUCCESS',
  'GET_CMS_FAILED',
  'GET_CMS_BLOCK_SUCCESS',
  'GET_CMS_BLOCK_FAILED',
);

const initial: CmsState = {
  cmsSelect: '',
  cmsBlockSelect: '',
  dataCms: '',
  dataCmsBlock: '',
  isLoadingCms: false,
  isLoadingCmsBlock: false,
  showBlockCms: false,
};

export const setCmsState = createAction<Field<CmsState>>(CmsTypes.SET_CMS_STATE);
export const getCmsSuccess = createAction<CmsContent>(CmsTypes.GET_CMS_SUCCESS);
export const getCmsBlockSuccess = createAction<CmsContent>(CmsTypes.GET_CMS_BLOCK_SUCCESS);

export const CmsReducer = slice({
  key: 'CmsReducer',
  owner: 'device',
  unsaved: true,
  reducer: createReducer(initial, (on) =>
    on
      .addCase(setCmsState, setField)
      .addCase(getCmsSuccess, (state, { payload }) => {
        state.dataCms = payload;
      })
      .addCase(getCmsBlockSuccess, (state, { payload }) => {
        state.dataCmsBlock = payload;
      }),
  ),
});
