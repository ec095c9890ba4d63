import { isLoggedIn } from '@/account/session/session.rules';
import type { Id } from '@/api/parser';
import { fetchQuery } from '@/api/fetchQuery';
import { getParticipationsByScratchValue, postScratchParticipation } from '@/api/campaigns.endpoints';
import { mutate } from '@/api/mutate';
import { fetchAndStore } from '@/api/fetchAndStore';
import type { Failed, Result } from '@/api/result';
import { isUnauthorized, errorMessageOf } from '@/api/showError';
import { runInQueue } from '@/api/queue';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { SceneKey } from '@/app/router/sceneKeys';
import type { AppThunk, RootState } from '@/app/store';
import { strings } from '@/ui/texts';
import { requestFailure } from '../answers.rules';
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
  (name: keyof typeof lists) => (): AppThunk<Promise<Result<unknown> | undefined>> => async (dispatch, getState) => {
    if (!isLoggedIn(getState())) return undefined;
    const { prop, busy, clearFailure, setFailure } = lists[name];
    dispatch(clearFailure());
    return dispatch(
      fetchAndStore(getParticipationsByScratchValue(name === 'accumulated'), {
        topic: `${name} cards`,
        busy,
        succeeded: ({ participations: value }) => setParticipations({ prop, value }),
        failed: (why) => setFailure(requestFailure(why)),
        hidesMessage: true,
      }),
    );
  };

/** The cards that have been scratched. */
export const apiGetAccumulatedParticipations = read('accumulated');

/** The same, to find out what became of one. Nothing comes back when they can't be had now. */
export const fetchScratched: AppThunk<Promise<readonly Participation[] | undefined>> = async (dispatch) => {
  const result = await dispatch(fetchQuery(getParticipationsByScratchValue(true), { topic: 'what became of a card' }));
  return result.is === 'done' ? result.data.participations : undefined;
};

// Prizes. From the moment that it is sent to be scratched, a card stands among `unseenParticipations`, until its customer
// has seen what it held or the backend says that it is still closed.

/** The cards but one that the customer hasn't seen yet. */
const unseenBut = ({ ScratchesReducer }: RootState, id: Id): Participation[] =>
  ScratchesReducer.unseenParticipations.filter((card) => !isCard(id)(card));

/** There is nothing to show of a card any more. */
const forget =
  (id: Id): AppThunk =>
  (dispatch, getState) =>
    void dispatch(setUnseenParticipations(unseenBut(getState(), id)));

/** Shows the customer what a card has brought them, once. */
export const showPrize =
  (id: Id): AppThunk =>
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
  const scratched = unseen.length > 0 && (await dispatch(fetchScratched));
  if (!scratched) return;
  for (const { participation_id: id } of unseen) {
    if (!scratched.some(isCard(id))) dispatch(forget(id));
    else if (places.includes(RouteManager.currentScene())) dispatch(showPrize(id));
  }
};

/** Of the list of cards, and what takes one out of it: an old list would bring a scratched card back. */
const TURN = 'cards';

/** The cards that wait to be scratched. A prize that the customer hasn't seen yet comes with them. */
export const apiGetUnscratchedParticipations = (): AppThunk<Promise<Result<unknown> | undefined>> =>
  runInQueue(TURN, async (dispatch) => {
    const result = await dispatch(read('pending')());
    if (result?.is === 'done') await dispatch(settle);
    return result;
  });

/** Whether the backend knows a card as scratched. */
const isOpen =
  (id: Id): AppThunk<Promise<boolean | undefined>> =>
  async (dispatch) => {
    const isScratched = (await dispatch(fetchScratched))?.some(isCard(id));
    if (isScratched === false) dispatch(forget(id));
    return isScratched;
  };

/**
 * Scratches a card that is still closed, and resolves to what speaks against it. Its prize, if it has one, is shown once
 * nothing stands before it.
 */
const scratch =
  (id: Id): AppThunk<Promise<Failed | undefined>> =>
  async (dispatch, getState) => {
    const card = getState().ScratchesReducer.unscratchedParticipations.find(isCard(id));
    if (!card || card.isUnveiled) return undefined;
    dispatch(setUnseenParticipations([...unseenBut(getState(), id), card]));
    dispatch(setClearScratchesError());
    const result = await dispatch(
      mutate(postScratchParticipation(id), {
        busy: setLoadingScratchAction,
        showsError: false,
        wasApplied: () => isOpen(id),
      }),
    );
    if (result.is === 'stale') return undefined;
    if (result.is !== 'done') {
      dispatch(setScratchFailed(requestFailure(result.is)));
      return result;
    }
    if (result.data) dispatch(setScratchSuccess(result.data));
    dispatch(setUnveiledParticipation(id));
    if (!card.has_prize) dispatch(forget(id));
    return undefined;
  };

const problemOf = (failed: Failed): string =>
  failed.is === 'refused'
    ? failed.message || strings('pendingScratchesCarousel.response.onScratchError.content')
    : errorMessageOf(failed);

/** Reveals a card. Resolves to whether it is, once the customer has read what went wrong. */
export const scratchParticipation =
  (id: Id): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const failed = await dispatch(runInQueue(TURN, scratch(id)));
    if (!failed) return true;
    if (isUnauthorized(failed)) return false;
    const title = strings('pendingScratchesCarousel.response.onScratchError.title');
    const text = strings('pendingScratchesCarousel.response.onScratchError.button');
    await new Promise<void>((read) => AlertManager.singleAlertOneButton(title, problemOf(failed), read, text));
    dispatch(setClearScratchesError());
    return false;
  };
