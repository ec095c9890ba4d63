/*
 * Loads one CMS page or block and shows its HTML, or a load status as long as there is none. The
 * key comes from the store once, when the screen mounts; the loaded content stays in the screen's
 * own state. That makes stacked screens independent, although they share the selection and content
 * fields of CmsReducer.
 */
import { useCallback, useId, useState } from 'react';
import type { LoadResults } from '@/api/result';
import { useLoad } from '@/api/useLoad';
import { AlertManager } from '@/app/alerts/AlertManager';
import { type AppThunk, useAppSelector } from '@/app/store';
import { HtmlView } from '@/platform/webView';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { strings } from '@/ui/texts';
import { getNewsContentHtml } from '../news/newsContent.rules';
import type { CmsFullScreenParams } from '../scenes';
import { apiGetCms, apiGetCmsBlock } from './cms.actions';
import type { CmsContent } from './cms.state';

/**
 * Shows the CMS page or block that was selected when the screen opened. A later selection doesn't change the screen.
 */
export function CmsScreen({
  title = strings('recipes.information'),
  isCmsBlock = false,
  customImgSize,
  hasCustomImgSize,
  customInjectedJavaScript,
}: CmsFullScreenParams) {
  const chosen = useAppSelector(({ CmsReducer }) => CmsReducer[isCmsBlock ? 'cmsBlockSelect' : 'cmsSelect']);
  // `useState` takes its argument on the first render alone. If 'b' is selected while this screen
  // shows 'a', `chosen` becomes 'b' but `key` remains 'a'.
  const [key] = useState(chosen);
  // Kept here because each fetch clears the shared field in the store, which would blank the
  // screens underneath.
  const [content, setContent] = useState<CmsContent>();
  const screenId = useId();
  const fetchPage = isCmsBlock ? apiGetCmsBlock : apiGetCms;
  const load = useCallback(
    (): AppThunk<Promise<LoadResults>> => async (dispatch) => {
      // The result is undefined when the key is empty, hence the optional access below.
      const result = await dispatch(fetchPage(key, screenId));
      if (result?.is === 'done') setContent(result.data);
      return result;
    },
    [fetchPage, key, screenId],
  );
  const loading = useLoad(load);

  // Empty HTML covers loading, failure and a page without content. An empty and a refused page get
  // the same text.
  const html = getNewsContentHtml(content, customImgSize, hasCustomImgSize);
  if (!html) return <LoadStatus {...loading} empty={strings('cms.emptyList')} refused={strings('cms.emptyList')} />;
  return (
    <HtmlView
      html={html}
      onLinkFailed={() => AlertManager.singleAlert(strings('error.server400'))}
      script={customInjectedJavaScript}
      title={title}
    />
  );
}
