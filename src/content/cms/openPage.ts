import { RouteManager } from '@/app/router/RouteManager';
import type { RouterParams } from '@/app/router/scene';
import type { AppThunk } from '@/app/store';
import type { CmsFullScreenParams } from '../scenes';
import { setCmsState } from './cms.state';

/** The pages that the app itself names. The configuration and the campaigns name others. */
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

type FullScreen = Omit<CmsFullScreenParams, 'isCmsBlock'> & RouterParams & { title: string };

/** Opens a page under "More", where the tab bar stays in sight: for the rows of its menus. */
export const openPage =
  (page: string): AppThunk =>
  (dispatch) => {
    dispatch(setCmsState({ prop: 'cmsSelect', value: page }));
    RouteManager.route(RouteManager.cms);
  };

/** Opens a page above everything, and Back leads to where the customer was: for the links of forms and questions. */
export const openFullPage =
  (page: string, params: FullScreen): AppThunk =>
  (dispatch) => {
    dispatch(setCmsState({ prop: 'cmsSelect', value: page }));
    RouteManager.route(RouteManager.cmsFullScreen, params);
  };

/** The same for a block, a smaller text that explains one thing. */
export const openFullBlock =
  (block: string, params: FullScreen): AppThunk =>
  (dispatch) => {
    dispatch(setCmsState({ prop: 'cmsBlockSelect', value: block }));
    RouteManager.route(RouteManager.cmsFullScreen, { ...params, isCmsBlock: true });
  };

/** For a block that is made of pictures: each becomes as wide as the page. */
export const widePictures = {
  hasCustomImgSize: false,
  customInjectedJavaScript: "document.querySelectorAll('img').forEach((image) => { image.style.width = '100%'; });",
} as const;

/** Shows a block in a panel that floats over the app. */
export const floatBlock =
  (block: string): AppThunk =>
  (dispatch) => {
    dispatch(setCmsState({ prop: 'cmsBlockSelect', value: block }));
    dispatch(setCmsState({ prop: 'showBlockCms', value: true }));
  };
