import { callApi } from '@/api/callApi';
import { getCmsBlock } from '@/api/content.endpoints';
import type { AppThunk } from '@/app/store';
import { type CmsState, CmsTypes, getCmsBlockSuccess, setCmsState } from '@/content/cms/cms.state';

/** Reads a block of the chain's pages. */
export const apiGetCmsBlock =
  (block: Pick<CmsState, 'cmsBlockSelect'>): AppThunk<Promise<boolean>> =>
  (dispatch) => {
    dispatch(setCmsState({ prop: 'dataCmsBlock', value: '' }));
    return dispatch(
      callApi((onError, onSuccess) => getCmsBlock(block, onError, onSuccess), {
        busy: (value) => setCmsState({ prop: 'isLoadingCmsBlock', value }),
        onSuccess: (content) => void dispatch(getCmsBlockSuccess(content)),
        onError: () => void dispatch({ type: CmsTypes.GET_CMS_BLOCK_FAILED }),
      }),
    );
  };
