import { callApi, showLost } from '@/api/callApi';
import { getAllParticipations, postRegisterCodeForRaffle } from '@/api/campaigns.endpoints';
import { answerOf } from '@/api/onResponse';
import type { AppThunk } from '@/app/store';
import { type CampaignAnswer, requestFailure } from '@/campaigns/answers.rules';
import { apiGetAccumulatedParticipations } from '@/campaigns/scratches/scratches.actions';
import type { Participation } from '@/campaigns/scratches/scratches.state';
import { showDialog } from '@/platform/dialogs';
import { strings } from '@/ui/texts';
import { ResponseCodeType, hasCode, registerCodeForRaffleValidation, wordsOfRaffle } from './raffle.rules';
import {
  clearError,
  clearResponsesRequest,
  setCodeForm,
  setError,
  setLoading,
  setRegisterSuccess,
  setRequestError,
} from './registerCode.state';

const isSame = (one: string, other: string) => one.trim().toUpperCase() === other.trim().toUpperCase();

/** Whether a code takes part in a raffle for this customer. */
const isInRaffle =
  (code: string): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    let own: readonly Participation[] = [];
    await dispatch(
      callApi(getAllParticipations, {
        onSuccess: ({ participations = [] }) => void (own = participations),
        onError: () => {},
      }),
    );
    return own.some(({ participation_id, associated_raffle }) => associated_raffle && isSame(participation_id, code));
  };

/** The last code of which nobody said what became of it. */
let unsettled: string | undefined;

/** Sends a code. One without an answer may be in the raffle all the same, and is refused when it is sent again. */
const send =
  (code: string): AppThunk<Promise<CampaignAnswer | undefined>> =>
  async (dispatch) => {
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
    if (!answer) unsettled = code;
    if (hasCode(answer, ResponseCodeType.SUCCESS)) return answer;
    if (unsettled === code && (await dispatch(isInRaffle(code)))) return { code: ResponseCodeType.SUCCESS };
    if (isLost) showLost();
    return answer;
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
      dispatch(setCodeForm({ prop: 'formCode', value: code.trim() }));
      dispatch(setRegisterSuccess(answer));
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

    const answer = await dispatch(apiPostRegisterCode(codeFromParams || formCode));
    if (!answer) return;
    if (hasCode(answer, ResponseCodeType.NOT_IN_RGPD)) {
      return void dispatch(setCodeForm({ prop: 'isRgpdModalOpen', value: true }));
    }
    if (hasCode(answer, ResponseCodeType.SUCCESS)) onSuccessRegister?.();
    showDialog(wordsOfRaffle(answer), '', [{ text: strings('registerCodeForRaffle.alerts.register.closeButton') }]);
  };
