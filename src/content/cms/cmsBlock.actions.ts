/*
 * Loads the selected CMS block into `dataCmsBlock` and reports its progress through
 * `isLoadingCmsBlock`. The caller passes no key, so `cmsBlockSelect` must be set before this
 * action is dispatched.
 */
import type { OnFailed } from '@/api/answer';
import { callApi } from '@/api/callApi';
import { getCmsBlock } from '@/api/content.endpoints';
import type { AppThunk } from '@/app/store';
import { CmsTypes, getCmsBlockSuccess, setCmsState } from '@/content/cms/cms.state';

/** Reads the chosen block of the chain's pages. */
export const apiGetCmsBlock =
  (onFailed?: OnFailed): AppThunk<Promise<boolean>> =>
  (dispatch, getState) => {
    const { cmsBlockSelect } = getState().CmsReducer;
    // Clears the earlier block first, so that it isn't shown as the new one while the request
    // runs.
    dispatch(setCmsState({ prop: 'dataCmsBlock', value: '' }));
    return dispatch(
      callApi((onError, onSuccess) => getCmsBlock({ cmsBlockSelect }, onError, onSuccess), {
        busy: (value) => setCmsState({ prop: 'isLoadingCmsBlock', value }),
        onSuccess: (content) => void dispatch(getCmsBlockSuccess(content)),
        // CmsReducer has no case for this type, so the content stays '' after a failure.
        onError: () => void dispatch({ type: CmsTypes.GET_CMS_BLOCK_FAILED }),
        onFailed,
      }),
    );
  };
