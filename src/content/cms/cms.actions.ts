import type { OnFailed } from '@/api/answer';
import { callApi } from '@/api/callApi';
import { getCms, getCmsBlock } from '@/api/content.endpoints';
import type { SentRequest } from '@/api/endpoint';
import type { OnError, OnSuccess } from '@/api/onResponse';
import type { AppThunk } from '@/app/store';
import { type CmsContent, CmsTypes, getCmsBlockSuccess, getCmsSuccess, setCmsState } from './cms.state';

type Source = {
  send: (key: string, onError: OnError, onSuccess: OnSuccess<unknown>) => SentRequest<CmsContent>;
  busy: 'isLoadingCms' | 'isLoadingCmsBlock';
  last: 'dataCms' | 'dataCmsBlock';
  succeeded: typeof getCmsSuccess;
  failed: string;
};

const readFrom =
  ({ send, busy, last, succeeded, failed }: Source) =>
  (key: string, onContent: (content: CmsContent) => void, onFailed?: OnFailed): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    dispatch(setCmsState({ prop: last, value: '' }));
    if (!key) return false;
    return dispatch(
      callApi((...on) => send(key, ...on), {
        busy: (value) => setCmsState({ prop: busy, value }),
        onSuccess: (content) => {
          dispatch(succeeded(content));
          onContent(content);
        },
        onError: () => void dispatch({ type: failed }),
        onFailed,
      }),
    );
  };

/** Reads a page, and gives it to the screen that asks. Without a key there is nothing to ask for. */
export const apiGetCms = readFrom({
  send: (cmsSelect, ...on) => getCms({ cmsSelect }, ...on),
  busy: 'isLoadingCms',
  last: 'dataCms',
  succeeded: getCmsSuccess,
  failed: CmsTypes.GET_CMS_FAILED,
});

/** The same for a block. */
export const apiGetCmsBlock = readFrom({
  send: (cmsBlockSelect, ...on) => getCmsBlock({ cmsBlockSelect }, ...on),
  busy: 'isLoadingCmsBlock',
  last: 'dataCmsBlock',
  succeeded: getCmsBlockSuccess,
  failed: CmsTypes.GET_CMS_BLOCK_FAILED,
});
