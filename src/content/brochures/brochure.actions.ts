import { fetchQuery } from '@/api/fetchQuery';
import { type Result, withoutMessage } from '@/api/result';
import { AnalyticsEventType, analytics360 } from '@/app/analytics';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { createFieldsSetter } from '@/app/store/createFieldsSetter';
import { links } from '@/platform/links';
import { getPublitasBrochure } from '../content.endpoints';
import type { BrochureIsland } from './brochure.rules';
import {
  type BrochureState,
  type IslandListKey,
  clearError,
  getPublitasBrochureFailed,
  getPublitasBrochureSuccess,
  setBrochureState,
  setIsLoadingBrochures,
} from './brochure.state';

const setBrochureFields = createFieldsSetter<BrochureState>(setBrochureState);

/** Fetches the hosted brochures. After a failure, the app keeps the earlier ones. */
export const getPublitasBrochuresApi = (): AppThunk<Promise<Result<unknown>>> => async (dispatch) => {
  dispatch(clearError());
  const result = await dispatch(fetchQuery(getPublitasBrochure(), { busy: setIsLoadingBrochures }));
  if (result.is === 'done') dispatch(getPublitasBrochureSuccess(result.data));
  // With status 404, the message isn't meant for customers.
  if (result.is === 'refused' && result.status !== 404) dispatch(getPublitasBrochureFailed(result.body));
  return withoutMessage(result);
};

export const chooseIsland =
  (islandList: IslandListKey, { value, label }: BrochureIsland): AppThunk =>
  (dispatch) => {
    dispatch(setBrochureFields({ islandList, idSelect: value }));
    if (value === 0) return;
    dispatch(
      analytics360({
        tag: AnalyticsEventType.AnalyticsEventBrochureAccess,
        nameIslandParams: label || String(value),
      }),
    );
  };

/** Closes the open brochure and clears the chosen island. */
export const closeBrochure = () => setBrochureFields({ currentPublitasBrochure: { view: '', title: '' }, idSelect: 0 });

/** Opens a PDF in the browser, or within the app if that fails. */
export async function openPDF(title: string, url: string): Promise<void> {
  try {
    await links.open(url);
  } catch (error) {
    console.log('Nothing opens the brochure', error);
    RouteManager.route(RouteManager.brochureDetails, { title, url });
  }
}
