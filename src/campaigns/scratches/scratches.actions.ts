import { isLoggedIn } from '@/account/session/session.rules';
import type { OnFailed } from '@/api/answer';
import { callApi } from '@/api/callApi';
import { getParticipationsByScratchValue, postScratchParticipation } from '@/api/campaigns.endpoints';
import { makeTurns } from '@/api/inTurn';
import { answerOf, isSessionExpired } from '@/api/onResponse';
import { RouteManager } from '@/app/router/RouteManager';
import type { SceneKey } from '@/app/router/sceneKeys';
import type { AppThunk, RootState } from '@/app/store';
import { showDialog } from '@/platform/dialogs';
import { strings } from '@/ui/texts';
import { ResponseCodeType, hasCode, requestFailure } from '../answers.rules';
import {
  type Participation,
  clearAccumulatedScratchesError,
  clearUnscratchedParticipationsError,
  isCard,
  setAccumulatedScratchesFailed,
  setClearScratchesError,
  setLoadingAccumlatedScratches,
  setLoadingScratchAction,
  setLoadingScrathesState,
  setParticipations,
  setParticipationsFailed,
  setScratchFailed,
  setScratchSuccess,
  setUnseenParticipations,
  setUnveiledParticipation,
} from './scratches.state';

const lists = {
  pending: {
    prop: 'unscratchedParticipations',
    busy: setLoadingScrathesState,
    clearFailure: clearUnscratchedParticipationsError,
    setFailure: setParticipationsFailed,
  },
  accumulated: {
    prop: 'scratchedParticipations',
    busy: setLoadingAccumlatedScratches,
    clearFailure: clearAccumulatedScratchesError,
    setFailure: setAccumulatedScratchesFailed,
  },
} as const;

/** A failure leaves the cards of the last time. A guest has none. */
const read =
  (name: keyof typeof lists) =>
  (onFailed?: OnFailed): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    if (!isLoggedIn(getState())) return false;
    const { prop, busy, clearFailure, setFailure } = lists[name];
    dispatch(clearFailure());
    return dispatch(
      callApi((...on) => getParticipationsByScratchValue(name === 'accumulated', ...on), {
        busy,
        onSuccess: ({ participations }) => void dispatch(setParticipations({ prop, value: participations })),
        onFailed: (why) => {
          dispatch(setFailure(requestFailure(why)));
          onFailed?.(why);
        },
      }),
    );
  };

/** The cards that have been scratched. */
export const apiGetAccumulatedParticipations = read('accumulated');

/** The same, from the backend. Nothing comes back when they can't be had now. */
const readScratched: AppThunk<Promise<readonly Participation[] | undefined>> = async (dispatch, getState) =>
  (await dispatch(apiGetAccumulatedParticipations())) ? getState().ScratchesReducer.scratchedParticipations : undefined;

// Prizes. From the moment that it is sent to be scratched, a card stands among `unseenParticipations`, until its customer
// has seen what it held or the backend says that it is still closed.

/** The cards but one that the customer hasn't seen yet. */
const unseenBut = ({ ScratchesReducer }: RootState, id: string): Participation[] =>
  ScratchesReducer.unseenParticipations.filter((card) => !isCard(id)(card));

/** There is nothing to show of a card any more. */
const forget =
  (id: string): AppThunk =>
  (dispatch, getState) =>
    void dispatch(setUnseenParticipations(unseenBut(getState(), id)));

/** Shows the customer what a card has brought them, once. */
export const showPrize =
  (id: string): AppThunk =>
  (dispatch, getState) => {
    const { ScratchesReducer, AppReducer } = getState();
    const card = ScratchesReducer.unseenParticipations.find(isCard(id));
    if (!card) return;
    dispatch(forget(id));
    if (!card.has_prize) return;
    RouteManager.route(RouteManager.anniversaryWinModal, {
      prizeName: card.prize,
      footerText: AppReducer.anniversary2020?.text_modal_prize,
    });
  };

/** Where customers look at their cards. A prize interrupts nothing else, nor another prize. */
const places: readonly (SceneKey | undefined)[] = ['anniversaryContainer', 'pendingScratches', 'scratchesList'];

/** Finds out what became of the cards whose answer got lost, or came when the app had ended. */
const settle: AppThunk<Promise<void>> = async (dispatch, getState) => {
  const { unseenParticipations: unseen } = getState().ScratchesReducer;
  const scratched = unseen.length > 0 && (await dispatch(readScratched));
  if (!scratched) return;
  for (const { participation_id: id } of unseen) {
    if (!scratched.some(isCard(id))) dispatch(forget(id));
    else if (places.includes(RouteManager.currentScene())) dispatch(showPrize(id));
  }
};

/** The list of the cards, and what takes one out of it: an old list would bring a scratched card back. */
const { inTurn } = makeTurns();

/** The cards that wait to be scratched. A prize that the customer hasn't seen yet comes with them. */
export const apiGetUnscratchedParticipations = (onFailed?: OnFailed): AppThunk<Promise<boolean>> =>
  inTurn(async (dispatch) => {
    const isRead = await dispatch(read('pending')(onFailed));
    if (isRead) await dispatch(settle);
    return isRead;
  });

/** Tells the backend that a card is scratched. Resolves to what speaks against it. */
const apiPostScratchParticipation =
  (id: string): AppThunk<Promise<string | undefined>> =>
  async (dispatch) => {
    let problem: string | undefined = strings('error.server500');
    dispatch(setClearScratchesError());
    await dispatch(
      callApi((onError, onSuccess) => postScratchParticipation(id, onError, onSuccess), {
        busy: setLoadingScratchAction,
        onSuccess: (answer) => {
          dispatch(setScratchSuccess(answer));
          if (hasCode(answer, ResponseCodeType.SUCCESS)) problem = undefined;
        },
        onError: (failure) => {
          const { message } = answerOf(failure).outcome;
          problem = message || strings('pendingScratchesCarousel.response.onScratchError.content');
        },
        onLost: () => {
          problem = strings('error.networkError');
        },
        onFailed: (why) => void dispatch(setScratchFailed(requestFailure(why))),
      }),
    );
    return problem;
  };

/** Sends a card, and makes sure whether it is open. Resolves to what the customer must know when it isn't. */
const open =
  (id: string): AppThunk<Promise<string | undefined>> =>
  async (dispatch, getState) => {
    const problem = await dispatch(apiPostScratchParticipation(id));
    if (!problem) return undefined;
    // It may be open all the same: the answer got lost, or the card was sent before. Whoever logs out meanwhile leaves
    // nothing to find out.
    const isUnseen = () => getState().ScratchesReducer.unseenParticipations.some(isCard(id));
    const scratched = isUnseen() && (await dispatch(readScratched));
    if (!isUnseen()) return undefined;
    // Who hears that the card is open already, and nothing else, would believe that the prize is lost.
    if (!scratched) return strings('error.networkError');
    if (scratched.some(isCard(id))) return undefined;
    dispatch(forget(id));
    return problem;
  };

/** Scratches a card that is still closed. Its prize, if it has one, is shown once nothing stands before it. */
const scratch =
  (id: string): AppThunk<Promise<string | undefined>> =>
  async (dispatch, getState) => {
    const card = getState().ScratchesReducer.unscratchedParticipations.find(isCard(id));
    if (!card || card.isUnveiled) return undefined;
    dispatch(setUnseenParticipations([...unseenBut(getState(), id), card]));
    const problem = await dispatch(open(id));
    if (problem) return problem;
    dispatch(setUnveiledParticipation(id));
    if (!card.has_prize) dispatch(forget(id));
    return undefined;
  };

/** Reveals a card. Resolves to whether it is, once the customer has read what went wrong. */
export const scratchParticipation =
  (id: string): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const problem = await dispatch(inTurn(scratch(id)));
    if (!problem) return true;
    if (isSessionExpired()) return false;
    const title = strings('pendingScratchesCarousel.response.onScratchError.title');
    const text = strings('pendingScratchesCarousel.response.onScratchError.button');
    await new Promise<void>((resolve) => showDialog(title, problem, [{ text, onPress: resolve }]));
    dispatch(setClearScratchesError());
    return false;
  };
