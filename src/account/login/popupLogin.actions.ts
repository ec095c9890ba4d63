import type { AppThunk } from '@/app/store';
import { showCmsBlockPanel } from '@/content/cms/openCmsPage';
import { isPopupDue } from './popupLogin.rules';
import { setPopupLoginState } from './popupLogin.state';

/**
 * Shows the chain's popup if one is configured and due. Records the time and the popup's version for the next check.
 */
export const addPopupLogin =
  (username: string): AppThunk =>
  (dispatch, getState) => {
    const { popupConfig: config } = getState().AppReducer;
    if (!config?.enabled || !config.cms_block) return;
    const records = getState().PopupLoginReducer.dataPopupLogin;
    const now = { username, timeLogin: Math.floor(Date.now() / 1000), version: config.version ?? '' };
    const last = records.find((record) => record.username === username);
    if (isPopupDue(now, last, Number(config.expiration) || 0)) dispatch(showCmsBlockPanel(config.cms_block));
    const value = last ? records.map((record) => (record === last ? now : record)) : [...records, now];
    dispatch(setPopupLoginState({ prop: 'dataPopupLogin', value }));
  };
