import { getCms, getCmsBlock } from '@/api/content.endpoints';
import type { Query } from '@/api/endpoint';
import { fetchAndStore } from '@/api/fetchAndStore';
import type { Result } from '@/api/result';
import type { AppThunk } from '@/app/store';
import { type CmsContent, CmsTypes, getCmsBlockSuccess, getCmsSuccess, setCmsState } from './cms.state';

type Source = {
  createQuery: (key: string) => Query<CmsContent>;
  busy: 'isLoadingCms' | 'isLoadingCmsBlock';
  last: 'dataCms' | 'dataCmsBlock';
  succeeded: typeof getCmsSuccess;
  failed: string;
};

const fetchFrom =
  ({ createQuery, busy, last, succeeded, failed }: Source) =>
  /** Several screens can load a page at the same time: `screenId` separates their requests. */
  (key: string, screenId: string): AppThunk<Promise<Result<CmsContent> | undefined>> =>
  async (dispatch) => {
    dispatch(setCmsState({ prop: last, value: '' }));
    if (!key) return undefined;
    return dispatch(
      fetchAndStore(createQuery(key), {
        topic: `page ${screenId}`,
        busy: (value) => setCmsState({ prop: busy, value }),
        succeeded,
        failed: () => ({ type: failed }),
        hidesMessage: true,
      }),
    );
  };

/** Fetches a CMS page. Without a key it only clears the last one. */
export const apiGetCms = fetchFrom({
  createQuery: (cmsSelect) => getCms({ cmsSelect }),
  busy: 'isLoadingCms',
  last: 'dataCms',
  succeeded: getCmsSuccess,
  failed: CmsTypes.GET_CMS_FAILED,
});

/** Fetches a CMS block. Without a key it only clears the last one. */
export const apiGetCmsBlock = fetchFrom({
  createQuery: (cmsBlockSelect) => getCmsBlock({ cmsBlockSelect }),
  busy: 'isLoadingCmsBlock',
  last: 'dataCmsBlock',
  succeeded: getCmsBlockSuccess,
  failed: CmsTypes.GET_CMS_BLOCK_FAILED,
});
