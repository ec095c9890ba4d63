import { isLoggedIn } from '@/account/session/session.rules';
import type { Id } from '@/api/parser';
import { postRegisterCodeForRaffle } from '@/api/campaigns.endpoints';
import { mutate } from '@/api/mutate';
import type { MutationResult } from '@/api/result';
import { isRefusal, showError } from '@/api/showError';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppDispatch, AppThunk, RootState } from '@/app/store';
import { strings } from '@/ui/texts';
import { type CampaignAnswer, ResponseCodeType, requestFailure } from '../answers.rules';
import { apiGetAccumulatedParticipations, fetchScratched } from '../scratches/scratches.actions';
import { isInRaffle, registerCodeForRaffleValidation, wordsOfRaffle } from './raffle.rules';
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

/** The form that sent a code is still open: one that closes forgets it. */
const isFormOpen = ({ RegisterCodeReducer }: RootState, code: Id) => RegisterCodeReducer.sentCode === code;

/** Puts a code into the raffle. The form, if it is still open, keeps what became of it. */
export const apiPostRegisterCode =
  (code: Id = ''): AppThunk<Promise<MutationResult<CampaignAnswer>>> =>
  async (dispatch, getState) => {
    const wasInRaffle = isInRaffle(getState().ScratchesReducer.scratchedParticipations, code);
    const wasApplied = () => async (dispatch: AppDispatch) => {
      const cards = await dispatch(fetchScratched);
      return cards && !wasInRaffle && isInRaffle(cards, code);
    };
    dispatch(clearError());
    dispatch(clearResponsesRequest());
    dispatch(setCodeForm({ prop: 'sentCode', value: code }));
    const handledCodes = [ResponseCodeType.NOT_IN_RGPD];
    const result = await dispatch(
      mutate(postRegisterCodeForRaffle(code), { handledCodes, busy: setLoading, showsError: false, wasApplied }),
    );
    if (!isFormOpen(getState(), code)) {
      if (result.is === 'done') void dispatch(apiGetAccumulatedParticipations());
    } else if (result.is === 'done') {
      dispatch(clearCodeForm());
      dispatch(setRegisterSuccess({ ...result.data, registeredCode: String(code).trim() }));
    } else if (result.is === 'refused') {
      dispatch(setRequestError(requestFailure(result.outcome)));
    }
    return result;
  };

/** Opens the form for a code that is known already. */
export const openRaffleFor = (code: Id): void =>
  RouteManager.route(RouteManager.registerCodeForRaffle, {
    code,
    associateToRaffleText: strings('registerCodeForRaffle.buttonOptions.confirmRegister'),
    title: strings('registerCodeForRaffle.withCodeTitle'),
  });

const closeText = () => strings('registerCodeForRaffle.alerts.register.closeButton');
const say = (words: string) => AlertManager.singleAlertOneButton(words, '', undefined, closeText());

/** The raffle needs the customer's personal data first. Whoever has left the form meanwhile can come back to it. */
const askForData =
  (code: Id): AppThunk =>
  (dispatch, getState) => {
    if (isFormOpen(getState(), code)) return void dispatch(setCodeForm({ prop: 'isRgpdModalOpen', value: true }));
    const text = strings('registerCodeForRaffle.buttonOptions.registerCode');
    const [title, subtitle] = [strings('rgpdForm.title'), strings('rgpdForm.subtitle')];
    AlertManager.singleAlertTwoButtons(
      title,
      subtitle,
      closeText(),
      text,
      () => {},
      () => openRaffleFor(code),
    );
  };

export type Registering = {
  /** A code that is known already, so that none is typed. */
  codeFromParams?: Id;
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

    const code = codeFromParams || formCode;
    const result = await dispatch(apiPostRegisterCode(code));
    if (result.is === 'done') {
      onSuccessRegister?.();
      say(wordsOfRaffle({ code: ResponseCodeType.SUCCESS, ...result.data }));
    } else if (!isRefusal(result)) showError(result);
    else if (result.code === ResponseCodeType.NOT_IN_RGPD) dispatch(askForData(code));
    else say(wordsOfRaffle(result.outcome));
  };

/** For a scene that closes: the next form is empty, and the customer's list tells what takes part by now. */
export const leaveRaffle = (): AppThunk => (dispatch) => {
  dispatch(clearRegisterState());
  void dispatch(apiGetAccumulatedParticipations());
};
