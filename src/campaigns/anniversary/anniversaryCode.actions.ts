import { apiGetCustomerExtraInfo, apiPutCustomerExtraInfo } from '@/account/session/extraInfo.actions';
import { type UserExtraInfoState, setUserExtraInfoState } from '@/account/session/extraInfo.state';
import { isLoggedIn } from '@/account/session/session.rules';
import { mutate } from '@/api/mutate';
import { fetchAndCheck } from '@/api/fetchAndCheck';
import { type Refused, isFailed } from '@/api/result';
import { isRefusal, showError, errorMessageOf } from '@/api/showError';
import { AlertManager } from '@/app/alerts/AlertManager';
import { AnalyticsManager } from '@/app/analytics/AnalyticsManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk, RootState } from '@/app/store';
import { createFieldsSetter } from '@/app/store/createFieldsSetter';
import { formAnniversaryRasca, formAnniversaryTerns } from '@/ui/forms/rules/campaigns.rules';
import { strings } from '@/ui/texts';
import { postAnniversaryRasca } from '../campaigns.endpoints';
import { apiGetUnscratchedParticipations } from '../scratches/scratches.actions';
import { matchesCardId } from '../scratches/scratches.state';
import { getIslandName } from './anniversary.rules';
import { AnniversaryTypes, clearDataAnniversary, setAnniversaryState } from './anniversary.state';

const { anniversary, anniversaryOtherRasca, anniversaryTerms, authScene } = RouteManager;

const setCodeBusy = (value: boolean) => setAnniversaryState({ prop: 'isLoadingPostAnniversaryRasca', value });

const isCodeScreenVisible = () =>
  [anniversary, anniversaryOtherRasca].some((key) => key === RouteManager.sceneBehindLightBox());

/** Shows whether a code was accepted: on the screen for codes, or in a dialog if the customer has left that screen. */
function showCodeResult(showTitle: boolean, message: string) {
  if (isCodeScreenVisible()) RouteManager.route(anniversaryOtherRasca, { showTitle, type: 'replace' });
  else AlertManager.singleAlert(message);
}

const selectIslandName = ({ AppReducer, UserExtraInfoReducer }: RootState) =>
  getIslandName(AppReducer.anniversary2020, UserExtraInfoReducer.idIslandSelect);

const onCodeAccepted =
  (code: string): AppThunk =>
  (dispatch, getState) => {
    dispatch({ type: AnniversaryTypes.POST_ANNIVERSARY_RASCA_SUCCESS });
    AnalyticsManager.AnalyticsEventTicketAnniversary2020OK(code, selectIslandName(getState()));
    dispatch(clearDataAnniversary());
    showCodeResult(true, strings('anniversary.addScratch'));
  };

const onCodeRefused =
  (code: string, refusal: Refused): AppThunk =>
  (dispatch, getState) => {
    dispatch({ type: AnniversaryTypes.POST_ANNIVERSARY_RASCA_FAILED });
    AnalyticsManager.AnalyticsEventTicketAnniversary2020KO(code, selectIslandName(getState()));
    const message = errorMessageOf(refusal);
    dispatch(setAnniversaryState({ prop: 'errorRasca', value: [{ key: 'anniversaryRascaCode', value: message }] }));
    showCodeResult(false, message);
  };

/** Returns true if the customer's unscratched cards include the one that belongs to the code. */
const hasScratchCard = ({ ScratchesReducer }: RootState, code: string): boolean =>
  ScratchesReducer.unscratchedParticipations.some(matchesCardId(code.trim()));

const validateCode: AppThunk<boolean> = (dispatch, getState) => {
  const wrong = formAnniversaryRasca(getState().AnniversaryReducer) ?? [];
  dispatch(setAnniversaryState({ prop: 'errorRasca', value: wrong }));
  return wrong.length === 0;
};

const sendCode: AppThunk<Promise<void>> = async (dispatch, getState) => {
  const { AnniversaryReducer, UserReducer } = getState();
  const { anniversaryRascaCode: code } = AnniversaryReducer;
  const hadCard = hasScratchCard(getState(), code);
  const wasApplied = () =>
    fetchAndCheck(apiGetUnscratchedParticipations(), (_, state) => !hadCard && hasScratchCard(state, code));
  const result = await dispatch(
    mutate(postAnniversaryRasca({ ...UserReducer, anniversaryRascaCode: code }), {
      busy: setCodeBusy,
      showsError: false,
      wasApplied,
    }),
  );
  if (result.is === 'done') {
    dispatch(onCodeAccepted(code));
    if (result.data) void dispatch(apiGetUnscratchedParticipations());
  } else if (isRefusal(result)) dispatch(onCodeRefused(code, result));
  else showError(result);
};

/** Registers the typed code. If the customer's consent or personal data are missing, asks for them first. */
export const apiPostAnniversaryRasca = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  if (!dispatch(validateCode)) return;
  const { acceptAnniversary2020, dni, phone, idIslandSelect } = getState().UserExtraInfoReducer;
  if (acceptAnniversary2020 && dni && phone && idIslandSelect) await dispatch(sendCode);
  else if (isCodeScreenVisible()) RouteManager.route(anniversaryTerms);
};

/**
 * Refetches the customer's data, then registers the typed code. Guests log in first and press the button again. Without
 * the data, the form for missing data would open empty.
 */
export const registerAnniversaryCode = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  if (!dispatch(validateCode)) return;
  if (!isLoggedIn(getState())) {
    RouteManager.route(authScene, { anniversary: true, typeOfRegister: 'ANNIVERSARY2020', closeAfterSuccess: true });
    return;
  }
  dispatch(setCodeBusy(true));
  const result = await dispatch(apiGetCustomerExtraInfo());
  if (isFailed(result)) showError(result);
  else await dispatch(apiPostAnniversaryRasca());
  dispatch(setCodeBusy(false));
};

/** Personal data and consents that the campaign asks for. */
export type ParticipantData = Pick<
  UserExtraInfoState,
  'acceptAnniversary2020' | 'dni' | 'idIslandSelect' | 'newsletters' | 'phone'
>;

const setInfoFields = createFieldsSetter<UserExtraInfoState>(setUserExtraInfoState);

/** Saves the personal data. Registers the code when the customer has closed the success message. */
export const apiPostAnniversaryTerns =
  (data: ParticipantData, close: () => void): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const wrong = formAnniversaryTerns(data) ?? [];
    dispatch(setAnniversaryState({ prop: 'error', value: wrong }));
    if (wrong.length > 0) return;
    const onSaved = () => {
      dispatch(setInfoFields(data));
      close();
      void dispatch(apiPostAnniversaryRasca());
    };
    // An empty box doesn't cancel the newsletter: the customer may have subscribed elsewhere.
    await dispatch(apiPutCustomerExtraInfo({ ...data, newsletters: data.newsletters || undefined }, onSaved));
  };
