import { RouteManager } from '@/app/router/RouteManager';
import type { RouterParams } from '@/app/router/scene';
import type { AppThunk } from '@/app/store';
import type { CmsFullScreenParams } from '../scenes';
import { setCmsState } from './cms.state';

/** Keys of the chain's CMS pages. The configuration contains the keys of further pages. */
export const PagesCms = {
  COOKIESPOLICY: 'politica-cookies',
  DELIVERYCONDITIONS: 'condiciones-entrega',
  VELMARKETCARD: 'tarjeta-velmarket',
  VELMARKETPRODUCT: 'producto-velmarket',
  LEGALWARNING: 'aviso-legal-app',
  LOCATIONPOLICY: 'politica-localizacion',
  PAYMENT: 'pago',
  PRIVACYPOLICY: 'politica-privacidad-velmarket',
  PURCHARSECONDITIONS: 'condiciones-compra',
  SECURECONNECTION: 'conexion-segura',
  RETURNS: 'devoluciones',
  WIFIPOLICY: 'politica-wifi',
} as const;

type FullScreenParams = Omit<CmsFullScreenParams, 'isCmsBlock'> & RouterParams & { title: string };

/** Opens a CMS page from the menus under "More". The tab bar stays visible. */
export const openCmsPage =
  (page: string): AppThunk =>
  (dispatch) => {
    dispatch(setCmsState({ prop: 'cmsSelect', value: page }));
    RouteManager.route(RouteManager.cms);
  };

/** Opens a CMS page without the tab bar. Back returns to the previous screen. */
export const openFullScreenCmsPage =
  (page: string, params: FullScreenParams): AppThunk =>
  (dispatch) => {
    dispatch(setCmsState({ prop: 'cmsSelect', value: page }));
    RouteManager.route(RouteManager.cmsFullScreen, params);
  };

/** Opens a CMS block without the tab bar. */
export const openFullScreenCmsBlock =
  (block: string, params: FullScreenParams): AppThunk =>
  (dispatch) => {
    dispatch(setCmsState({ prop: 'cmsBlockSelect', value: block }));
    RouteManager.route(RouteManager.cmsFullScreen, { ...params, isCmsBlock: true });
  };

/** Options for CMS blocks that consist of images: the images get the full width. */
export const fullWidthImageParams = {
  hasCustomImgSize: false,
  customInjectedJavaScript: "document.querySelectorAll('img').forEach((image) => { image.style.width = '100%'; });",
} as const;

/** Shows a CMS block in a panel on top of the app. */
export const showCmsBlockPanel =
  (block: string): AppThunk =>
  (dispatch) => {
    dispatch(setCmsState({ prop: 'cmsBlockSelect', value: block }));
    dispatch(setCmsState({ prop: 'showBlockCms', value: true }));
  };
