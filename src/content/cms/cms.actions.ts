import type { Query } from '@/api/endpoint';
import { fetchAndStore } from '@/api/fetchAndStore';
import type { Result } from '@/api/result';
import type { AppThunk } from '@/app/store';
import { getCms, getCmsBlock } from '../content.endpoints';
import { type CmsContent, CmsTypes, getCmsBlockSuccess, getCmsSuccess, setCmsState } from './cms.state';

type CmsFetcherOptions = {
  createQuery: (key: string) => Query<CmsContent>;
  loadingField: 'isLoadingCms' | 'isLoadingCmsBlock';
  contentField: 'dataCms' | 'dataCmsBlock';
  succeeded: typeof getCmsSuccess;
  failed: string;
};

const createCmsFetcher =
  ({ createQuery, loadingField, contentField, succeeded, failed }: CmsFetcherOptions) =>
  /** Several screens can load a page at the same time: `screenId` separates their requests. */
  (key: string, screenId: string): AppThunk<Promise<Result<CmsContent> | undefined>> =>
  async (dispatch) => {
    dispatch(setCmsState({ prop: contentField, value: '' }));
    if (!key) return undefined;
    return dispatch(
      fetchAndStore(createQuery(key), {
        topic: `page ${screenId}`,
        busy: (value) => setCmsState({ prop: loadingField, value }),
        succeeded,
        failed: () => ({ type: failed }),
        hidesMessage: true,
      }),
    );
  };

/** Fetches a CMS page. Without a key, it only clears the content of the last page. */
export const apiGetCms = createCmsFetcher({
  createQuery: (cmsSelect) => getCms({ cmsSelect }),
  loadingField: 'isLoadingCms',
  contentField: 'dataCms',
  succeeded: getCmsSuccess,
  failed: CmsTypes.GET_CMS_FAILED,
});

/** Fetches a CMS block. Without a key, it only clears the content of the last block. */
export const apiGetCmsBlock = createCmsFetcher({
  createQuery: (cmsBlockSelect) => getCmsBlock({ cmsBlockSelect }),
  loadingField: 'isLoadingCmsBlock',
  contentField: 'dataCmsBlock',
  succeeded: getCmsBlockSuccess,
  failed: CmsTypes.GET_CMS_BLOCK_FAILED,
});
