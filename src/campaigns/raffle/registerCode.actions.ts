import { isLoggedIn } from '@/account/session/session.rules';
import { callApi, showLost } from '@/api/callApi';
import { postRegisterCodeForRaffle } from '@/api/campaigns.endpoints';
import { answerOf } from '@/api/onResponse';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk, RootState } from '@/app/store';
import { showDialog } from '@/platform/dialogs';
import { strings } from '@/ui/texts';
import { type CampaignAnswer, ResponseCodeType, hasCode, requestFailure } from '../answers.rules';
import { apiGetAccumulatedParticipations } from '../scratches/scratches.actions';
import { registerCodeForRaffleValidation, wordsOfRaffle } from './raffle.rules';
import {
  clearCodeForm,
  clearError,
  clearRegisterState,
  clearResponsesRequest,
  setCodeForm,
  setError,
  setLoading,
  setRegisterSuccess,
  setRequestError,
} from './registerCode.state';

const isSame = (one: string, other: string) => one.trim().toUpperCase() === other.trim().toUpperCase();

/** Whether the customer's list knows that a code takes part in a raffle. */
const isInRaffle = ({ ScratchesReducer }: RootState, code: string) =>
  ScratchesReducer.scratchedParticipations.some(
    ({ participation_id, associated_raffle }) => associated_raffle && isSame(participation_id, code),
  );

const isClear = (answer: CampaignAnswer | undefined) =>
  hasCode(answer, ResponseCodeType.SUCCESS) || hasCode(answer, ResponseCodeType.NOT_IN_RGPD);

/** Resolves to what the backend says about a code, unless the customer has read already what went wrong. */
const send =
  (code: string): AppThunk<Promise<CampaignAnswer | undefined>> =>
  async (dispatch, getState) => {
    const { accessToken } = getState().UserReducer;
    const wasInRaffle = isInRaffle(getState(), code);
    let answer: CampaignAnswer | undefined;
    let isLost = false;
    await dispatch(
      callApi((onError, onSuccess) => postRegisterCodeForRaffle(code, onError, onSuccess), {
        onSuccess: (given) => void (answer = given),
        codes: { [ResponseCodeType.NOT_IN_RGPD]: (given) => void (answer = given) },
        onError: (failure) => void (answer = answerOf(failure).outcome),
        onLost: () => void (isLost = true),
      }),
    );
    if (isClear(answer) || (!answer && !isLost)) return answer;

    // The answer may have got lost, now or the last time, and a code that takes part is refused from then on.
    const isRead = await dispatch(apiGetAccumulatedParticipations());
    if (isRead && !wasInRaffle && isInRaffle(getState(), code)) return { code: ResponseCodeType.SUCCESS };
    if (isRead && answer) return answer;
    if (getState().UserReducer.accessToken === accessToken) showLost();
    return undefined;
  };

let latest = {};

/** Puts a code into the raffle. Resolves to what the customer has to hear, if they haven't yet. */
export const apiPostRegisterCode =
  (code = ''): AppThunk<Promise<CampaignAnswer | undefined>> =>
  async (dispatch, getState) => {
    const own = {};
    latest = own;
    dispatch(clearError());
    dispatch(clearResponsesRequest());
    dispatch(setLoading(true));
    const answer = await dispatch(send(code));
    const isDone = hasCode(answer, ResponseCodeType.SUCCESS);

    // A form that has closed meanwhile was cleared.
    if (latest !== own || !getState().RegisterCodeReducer.loadingRegister) {
      if (isDone) void dispatch(apiGetAccumulatedParticipations());
      return hasCode(answer, ResponseCodeType.NOT_IN_RGPD) ? undefined : answer;
    }
    dispatch(setLoading(false));
    if (answer && isDone) {
      dispatch(clearCodeForm());
      dispatch(setRegisterSuccess({ ...answer, registeredCode: code.trim() }));
    } else if (answer) {
      dispatch(setRequestError(requestFailure(answer)));
    }
    return answer;
  };

export type Registering = {
  /** A code that is known already, so that none is typed. */
  codeFromParams?: string;
  onSuccessRegister?: () => void;
};

/** What the form's button does. */
export const registerCode =
  ({ codeFromParams, onSuccessRegister }: Registering): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { formCode, loadingRegister } = getState().RegisterCodeReducer;
    if (loadingRegister) return;
    const errors = codeFromParams ? null : registerCodeForRaffleValidation({ formCode });
    if (errors) return void dispatch(setError(errors));
    if (!isLoggedIn(getState())) return RouteManager.route(RouteManager.authScene, { closeAfterSuccess: true });

    const answer = await dispatch(apiPostRegisterCode(codeFromParams || formCode));
    if (!answer) return;
    if (hasCode(answer, ResponseCodeType.NOT_IN_RGPD)) {
      return void dispatch(setCodeForm({ prop: 'isRgpdModalOpen', value: true }));
    }
    if (hasCode(answer, ResponseCodeType.SUCCESS)) onSuccessRegister?.();
    showDialog(wordsOfRaffle(answer), '', [{ text: strings('registerCodeForRaffle.alerts.register.closeButton') }]);
  };

/** For a scene that closes: the next form is empty, and the customer's list tells what takes part by now. */
export const leaveRaffle = (): AppThunk => (dispatch) => {
  dispatch(clearRegisterState());
  void dispatch(apiGetAccumulatedParticipations());
};
