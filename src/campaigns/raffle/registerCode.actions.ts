import { isLoggedIn } from '@/account/session/session.rules';
import type { Id } from '@/api/parser';
import { mutate } from '@/api/mutate';
import type { MutationResult } from '@/api/result';
import { isRefusal, showError } from '@/api/showError';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppDispatch, AppThunk, RootState } from '@/app/store';
import { strings } from '@/ui/texts';
import { postRegisterCodeForRaffle } from '../campaigns.endpoints';
import { type CampaignResponse, ResponseCodeType, createRequestFailure } from '../responses.rules';
import { apiGetAccumulatedParticipations, fetchScratchedCards } from '../scratches/scratches.actions';
import { isInRaffle, registerCodeForRaffleValidation, getRaffleMessage } from './raffle.rules';
import {
  clearFormCode,
  clearError,
  clearRegisterState,
  clearResponsesRequest,
  setCodeForm,
  setError,
  setLoading,
  setRegisterSuccess,
  setRequestError,
} from './registerCode.state';

/** Returns true if the form that sent the code is still open. Closing it clears `sentCode`. */
const isCodeFormOpen = ({ RegisterCodeReducer }: RootState, code: Id) => RegisterCodeReducer.sentCode === code;

/** Enters a code in the raffle. */
export const apiPostRegisterCode =
  (code: Id = ''): AppThunk<Promise<MutationResult<CampaignResponse>>> =>
  async (dispatch, getState) => {
    const wasInRaffle = isInRaffle(getState().ScratchesReducer.scratchedParticipations, code);
    const wasApplied = () => async (dispatch: AppDispatch) => {
      const cards = await dispatch(fetchScratchedCards);
      return cards && !wasInRaffle && isInRaffle(cards, code);
    };
    dispatch(clearError());
    dispatch(clearResponsesRequest());
    dispatch(setCodeForm({ prop: 'sentCode', value: code }));
    const handledCodes = [ResponseCodeType.NOT_IN_RGPD];
    const result = await dispatch(
      mutate(postRegisterCodeForRaffle(code), { handledCodes, busy: setLoading, showsError: false, wasApplied }),
    );
    if (!isCodeFormOpen(getState(), code)) {
      if (result.is === 'done') void dispatch(apiGetAccumulatedParticipations());
    } else if (result.is === 'done') {
      dispatch(clearFormCode());
      dispatch(setRegisterSuccess({ ...result.data, registeredCode: String(code).trim() }));
    } else if (result.is === 'refused') {
      dispatch(setRequestError(createRequestFailure(result.body)));
    }
    return result;
  };

/** Opens the form that enters a given code in the raffle. */
export const openRaffleForm = (code: Id): void =>
  RouteManager.route(RouteManager.registerCodeForRaffle, {
    code,
    associateToRaffleText: strings('registerCodeForRaffle.buttonOptions.confirmRegister'),
    title: strings('registerCodeForRaffle.withCodeTitle'),
  });

const getCloseText = () => strings('registerCodeForRaffle.alerts.register.closeButton');
const showMessage = (message: string) => AlertManager.singleAlertOneButton(message, '', undefined, getCloseText());

/**
 * Opens the modal for the personal data that the raffle needs. If the customer has closed the form that sent the code,
 * a dialog offers to open it again.
 */
const askForPersonalData =
  (code: Id): AppThunk =>
  (dispatch, getState) => {
    if (isCodeFormOpen(getState(), code)) return void dispatch(setCodeForm({ prop: 'isRgpdModalOpen', value: true }));
    const text = strings('registerCodeForRaffle.buttonOptions.registerCode');
    const [title, subtitle] = [strings('rgpdForm.title'), strings('rgpdForm.subtitle')];
    AlertManager.singleAlertTwoButtons(
      title,
      subtitle,
      getCloseText(),
      text,
      () => {},
      () => openRaffleForm(code),
    );
  };

export type RegisterCodeOptions = {
  /** The code to register. Without it, the customer types one. */
  codeFromParams?: Id;
  onSuccessRegister?: () => void;
};

/** Registers a code and shows the result. Asks guests to log in instead. */
export const registerRaffleCode =
  ({ codeFromParams, onSuccessRegister }: RegisterCodeOptions): AppThunk<Promise<void>> =>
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
      showMessage(getRaffleMessage({ code: ResponseCodeType.SUCCESS, ...result.data }));
    } else if (!isRefusal(result)) showError(result);
    else if (result.code === ResponseCodeType.NOT_IN_RGPD) dispatch(askForPersonalData(code));
    else showMessage(getRaffleMessage(result.body));
  };

/**
 * Called when the form of a known card closes. A dialog then replaces the modal for the personal data, which belongs to
 * the form.
 */
export const onCardFormClosed =
  (code: Id | undefined): AppThunk =>
  (dispatch, getState) => {
    if (code === undefined || !isCodeFormOpen(getState(), code)) return;
    dispatch(setCodeForm({ prop: 'sentCode', value: '' }));
    dispatch(setCodeForm({ prop: 'isRgpdModalOpen', value: false }));
  };

/** Clears the raffle form, and refetches the scratched cards. */
export const onRaffleFormClosed = (): AppThunk => (dispatch) => {
  dispatch(clearRegisterState());
  void dispatch(apiGetAccumulatedParticipations());
};
