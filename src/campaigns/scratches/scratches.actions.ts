import { isLoggedIn } from '@/account/session/session.rules';
import type { Id } from '@/api/parser';
import { fetchQuery } from '@/api/fetchQuery';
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
import { getParticipationsByScratchValue, postScratchParticipation } from '../campaigns.endpoints';
import { createRequestFailure } from '../responses.rules';
import {
  type MarkedParticipation,
  type Participation,
  clearAccumulatedScratchesError,
  clearUnscratchedParticipationsError,
  matchesCardId,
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

const cardListSettings = {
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

type CardListName = keyof typeof cardListSettings;

const getCardsTopic = (name: CardListName) => `${name} cards`;

/**
 * Creates the action that fetches the scratched cards, or those that can be scratched. It does nothing for guests. If
 * it fails, the state keeps the previous cards.
 */
const createFetchCards =
  (name: CardListName) => (): AppThunk<Promise<Result<unknown> | undefined>> => async (dispatch, getState) => {
    if (!isLoggedIn(getState())) return undefined;
    const { prop, busy, clearFailure, setFailure } = cardListSettings[name];
    dispatch(clearFailure());
    return dispatch(
      fetchAndStore(getParticipationsByScratchValue(name === 'accumulated'), {
        topic: getCardsTopic(name),
        busy,
        succeeded: ({ participations: value }) => setParticipations({ prop, value }),
        failed: (reason) => setFailure(createRequestFailure(reason)),
        hidesMessage: true,
      }),
    );
  };

/** Fetches the scratched cards. */
export const apiGetAccumulatedParticipations = createFetchCards('accumulated');

/** Fetches the scratched cards without storing them. Returns `undefined` if that fails. */
export const fetchScratchedCards: AppThunk<Promise<readonly Participation[] | undefined>> = async (dispatch) => {
  const result = await dispatch(
    fetchQuery(getParticipationsByScratchValue(true), { topic: 'check of a scratched card' }),
  );
  return result.is === 'done' ? result.data.participations : undefined;
};

// Prizes. A card is in `unseenParticipations` from the moment it is sent until the customer has seen its prize, or the
// app knows that there is none to show.

/** Returns `unseenParticipations` without the given card. */
const getUnseenExcept = ({ ScratchesReducer }: RootState, id: Id): Participation[] =>
  ScratchesReducer.unseenParticipations.filter((card) => !matchesCardId(id)(card));

/** Removes a card from `unseenParticipations`. */
const removeUnseen =
  (id: Id): AppThunk =>
  (dispatch, getState) =>
    void dispatch(setUnseenParticipations(getUnseenExcept(getState(), id)));

/** Shows a card's prize, once. */
export const showPrize =
  (id: Id): AppThunk =>
  (dispatch, getState) => {
    const { ScratchesReducer, AppReducer } = getState();
    const card = ScratchesReducer.unseenParticipations.find(matchesCardId(id));
    if (!card) return;
    dispatch(removeUnseen(id));
    if (!card.has_prize) return;
    RouteManager.route(RouteManager.anniversaryWinModal, {
      prizeName: card.prize,
      footerText: AppReducer.anniversary2020?.text_modal_prize,
    });
  };

/** Screens on which a prize may open. Elsewhere, it would interrupt the customer. */
const prizeScenes: readonly (SceneKey | undefined)[] = ['anniversaryContainer', 'pendingScratches', 'scratchesList'];

/**
 * Finds out which of the unseen cards were scratched. Shows their prizes if the customer is on one of the
 * `prizeScenes`.
 */
const showUnseenPrizes: AppThunk<Promise<void>> = async (dispatch, getState) => {
  const { unseenParticipations: unseen } = getState().ScratchesReducer;
  const scratched = unseen.length > 0 && (await dispatch(fetchScratchedCards));
  if (!scratched) return;
  for (const { participation_id: id } of unseen) {
    if (!scratched.some(matchesCardId(id))) dispatch(removeUnseen(id));
    else if (prizeScenes.includes(RouteManager.currentScene())) dispatch(showPrize(id));
  }
};

/** Queue for scratching cards, and for looking for their prizes. */
const CARDS_QUEUE = 'cards';

const waitForScratches = runInQueue(CARDS_QUEUE, async () => undefined);

/**
 * Fetches the cards that can be scratched, and checks for prizes that the customer hasn't seen yet. Waits until no card
 * is being scratched: a stale list would restore it. The request itself isn't queued: if it hangs, the next attempt must
 * not wait for it.
 */
export const apiGetUnscratchedParticipations =
  (): AppThunk<Promise<Result<unknown> | undefined>> => async (dispatch) => {
    await dispatch(waitForScratches);
    const result = await dispatch(createFetchCards('pending')());
    if (result?.is === 'done') await dispatch(runInQueue(CARDS_QUEUE, showUnseenPrizes));
    return result;
  };

/** Removes the cards that another device has scratched. Keeps those that are being scratched here, or have been. */
export const removeCardsScratchedElsewhere = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const scratched = (await dispatch(fetchScratchedCards)) ?? [];
  const { unscratchedParticipations: cards, unseenParticipations: sent } = getState().ScratchesReducer;
  const isOffered = ({ participation_id: id, isUnveiled }: MarkedParticipation) =>
    isUnveiled || sent.some(matchesCardId(id)) || !scratched.some(matchesCardId(id));
  const value = cards.filter(isOffered);
  if (value.length < cards.length) dispatch(setParticipations({ prop: 'unscratchedParticipations', value }));
};

/**
 * Returns true if the backend lists the card as scratched, and `undefined` if the list can't be fetched. If the card
 * isn't listed, removes it from `unseenParticipations`.
 */
const checkWhetherScratched =
  (id: Id): AppThunk<Promise<boolean | undefined>> =>
  async (dispatch) => {
    const isScratched = (await dispatch(fetchScratchedCards))?.some(matchesCardId(id));
    if (isScratched === false) dispatch(removeUnseen(id));
    return isScratched;
  };

/** Sends a card to be scratched. Returns the error, if there is one. */
const sendScratch =
  (id: Id): AppThunk<Promise<Failed | undefined>> =>
  async (dispatch, getState) => {
    const card = getState().ScratchesReducer.unscratchedParticipations.find(matchesCardId(id));
    if (!card || card.isUnveiled) return undefined;
    dispatch(setUnseenParticipations([...getUnseenExcept(getState(), id), card]));
    dispatch(setClearScratchesError());
    const result = await dispatch(
      mutate(postScratchParticipation(id), {
        topic: getCardsTopic('pending'),
        busy: setLoadingScratchAction,
        showsError: false,
        wasApplied: () => checkWhetherScratched(id),
      }),
    );
    if (result.is === 'stale') return undefined;
    if (result.is !== 'done') {
      dispatch(setScratchFailed(createRequestFailure(result.is)));
      return result;
    }
    if (result.data) dispatch(setScratchSuccess(result.data));
    dispatch(setUnveiledParticipation(id));
    if (!card.has_prize) dispatch(removeUnseen(id));
    return undefined;
  };

const getErrorText = (failed: Failed): string =>
  failed.is === 'refused'
    ? failed.message || strings('pendingScratchesCarousel.response.onScratchError.content')
    : errorMessageOf(failed);

/** Scratches a card. If that fails, shows an error and returns false. */
export const scratchParticipation =
  (id: Id): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const failed = await dispatch(runInQueue(CARDS_QUEUE, sendScratch(id)));
    if (!failed) return true;
    if (isUnauthorized(failed)) return false;
    const title = strings('pendingScratchesCarousel.response.onScratchError.title');
    const text = strings('pendingScratchesCarousel.response.onScratchError.button');
    await new Promise<void>((resolve) => AlertManager.singleAlertOneButton(title, getErrorText(failed), resolve, text));
    dispatch(setClearScratchesError());
    return false;
  };
