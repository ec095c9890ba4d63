import { apiGetCustomerExtraInfo, apiPutCustomerExtraInfo } from '@/account/session/extraInfo.actions';
import { type UserExtraInfoState, setUserExtraInfoState } from '@/account/session/extraInfo.state';
import { isLoggedIn } from '@/account/session/session.rules';
import { postAnniversaryRasca } from '@/api/campaigns.endpoints';
import { callApi, showLost, wordsOf } from '@/api/callApi';
import type { Failure } from '@/api/onResponse';
import { AlertManager } from '@/app/alerts/AlertManager';
import { AnalyticsManager } from '@/app/analytics/AnalyticsManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk, RootState } from '@/app/store';
import { setFields } from '@/app/store/setFields';
import { formAnniversaryRasca, formAnniversaryTerns } from '@/ui/forms/rules/campaigns.rules';
import { strings } from '@/ui/texts';
import { apiGetUnscratchedParticipations } from '../scratches/scratches.actions';
import { isCard } from '../scratches/scratches.state';
import { getIslandName } from './anniversary.rules';
import { AnniversaryTypes, clearDataAnniversary, setAnniversaryState } from './anniversary.state';

const { anniversary, anniversaryOtherRasca, anniversaryTerms, authScene } = RouteManager;

const busy = (value: boolean) => setAnniversaryState({ prop: 'isLoadingPostAnniversaryRasca', value });

const isCodeShown = () => [anniversary, anniversaryOtherRasca].some((key) => key === RouteManager.sceneBeneath());

/** Shows what became of a code where it was typed. Whoever has gone elsewhere meanwhile reads it in a dialog. */
function showOutcome(showTitle: boolean, message: string) {
  if (isCodeShown()) RouteManager.route(anniversaryOtherRasca, { showTitle, type: 'replace' });
  else AlertManager.singleAlert(message);
}

const islandOf = ({ AppReducer, UserExtraInfoReducer }: RootState) =>
  getIslandName(AppReducer.anniversary2020, UserExtraInfoReducer.idIslandSelect);

const accept =
  (code: string): AppThunk =>
  (dispatch, getState) => {
    dispatch({ type: AnniversaryTypes.POST_ANNIVERSARY_RASCA_SUCCESS });
    AnalyticsManager.AnalyticsEventTicketAnniversary2020OK(code, islandOf(getState()));
    dispatch(clearDataAnniversary());
    showOutcome(true, strings('anniversary.addScratch'));
  };

const reject =
  (code: string, failure: Failure): AppThunk =>
  (dispatch, getState) => {
    dispatch({ type: AnniversaryTypes.POST_ANNIVERSARY_RASCA_FAILED });
    AnalyticsManager.AnalyticsEventTicketAnniversary2020KO(code, islandOf(getState()));
    const message = wordsOf(failure) || strings('error.server400');
    dispatch(setAnniversaryState({ prop: 'errorRasca', value: [{ key: 'anniversaryRascaCode', value: message }] }));
    showOutcome(false, message);
  };

/** Whether the customer's list knows the card that a code has given them. */
const hasCard = ({ ScratchesReducer }: RootState, code: string): boolean =>
  ScratchesReducer.unscratchedParticipations.some(isCard(code.trim()));

const passes: AppThunk<boolean> = (dispatch, getState) => {
  const wrong = formAnniversaryRasca(getState().AnniversaryReducer) ?? [];
  dispatch(setAnniversaryState({ prop: 'errorRasca', value: wrong }));
  return wrong.length === 0;
};

const postCode: AppThunk<Promise<void>> = async (dispatch, getState) => {
  const { AnniversaryReducer, UserReducer } = getState();
  const { anniversaryRascaCode: code } = AnniversaryReducer;
  const hadCard = hasCard(getState(), code);
  let refusal: { failure: Failure } | undefined;
  let isLost = false;
  await dispatch(
    callApi((...on) => postAnniversaryRasca({ ...UserReducer, anniversaryRascaCode: code }, ...on), {
      busy,
      onSuccess: () => {
        dispatch(accept(code));
        void dispatch(apiGetUnscratchedParticipations());
      },
      onError: (failure) => void (refusal = { failure }),
      onLost: () => void (isLost = true),
    }),
  );
  if (!refusal && !isLost) return;

  // The answer may have got lost, now or the last time, and a code that was registered is refused from then on.
  let isListLost = false;
  dispatch(busy(true));
  await dispatch(apiGetUnscratchedParticipations((why) => void (isListLost = why === 'lost')));
  dispatch(busy(false));
  if (getState().UserReducer.accessToken !== UserReducer.accessToken) return;
  if (!hadCard && hasCard(getState(), code)) dispatch(accept(code));
  else if (refusal && !isListLost) dispatch(reject(code, refusal.failure));
  else showLost();
};

/** Registers the campaign's code that the customer has typed; the campaign's terms and data come first. */
export const apiPostAnniversaryRasca = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  if (!dispatch(passes)) return;
  const { acceptAnniversary2020, dni, phone, idIslandSelect } = getState().UserExtraInfoReducer;
  if (acceptAnniversary2020 && dni && phone && idIslandSelect) await dispatch(postCode);
  else if (isCodeShown()) RouteManager.route(anniversaryTerms);
};

/** The same for a customer whose data may have changed meanwhile. A guest logs in first, and presses again. */
export const registerCode = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  if (!dispatch(passes)) return;
  if (!isLoggedIn(getState())) {
    RouteManager.route(authScene, { anniversary: true, typeOfRegister: 'ANNIVERSARY2020', closeAfterSuccess: true });
    return;
  }
  let isLost = false;
  dispatch(busy(true));
  await dispatch(apiGetCustomerExtraInfo(getState().UserReducer, (why) => (isLost = why === 'lost')));
  if (isLost) showLost();
  else await dispatch(apiPostAnniversaryRasca());
  dispatch(busy(false));
};

/** What the campaign must know of a customer. */
export type CampaignData = Pick<
  UserExtraInfoState,
  'acceptAnniversary2020' | 'dni' | 'idIslandSelect' | 'newsletters' | 'phone'
>;

const keep = setFields<UserExtraInfoState>(setUserExtraInfoState);

/** Saves the customer's data for the campaign. Once they have read that it was done, the code follows. */
export const apiPostAnniversaryTerns =
  (data: CampaignData, close: () => void): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const wrong = formAnniversaryTerns(data) ?? [];
    dispatch(setAnniversaryState({ prop: 'error', value: wrong }));
    if (wrong.length > 0) return;
    const goOn = () => {
      dispatch(keep(data));
      close();
      void dispatch(apiPostAnniversaryRasca());
    };
    await dispatch(apiPutCustomerExtraInfo(data, goOn));
  };
