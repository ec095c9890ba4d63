import type { OnFailed } from '@/api/answer';
import { callApi, showLost } from '@/api/callApi';
import {
  getVemoBPCards,
  getVemoBPMovements,
  postVemoBPBurn,
  postVemoBPCardRemove,
  postVemoBPLogin,
  postVemoBPLoginRemove,
} from '@/api/loyalty.endpoints';
import { newestOnly } from '@/api/newestOnly';
import type { AppThunk } from '@/app/store';
import { apiGetCart, changeCart } from '@/catalog/cart/cart.actions';
import { getCartBPUseBPCard } from '@/catalog/cart/cart.rules';
import { formLoginVemoBP } from '@/ui/forms/rules/loyalty.rules';
import {
  type VemoBPState,
  VemoBPTypes,
  type VemoBPUserCard,
  setLoadingState,
  setVemoBPState,
  vemoBPCardRemoveSuccess,
  vemoBPCardsSuccess,
  vemoBPLoginFailed,
  vemoBPMovementsFailed,
  vemoBPMovementsSuccess,
} from './vemoBP.state';

type CardId = VemoBPUserCard['bp_card_id'];

const busy = (on: boolean) => setLoadingState('isLoadingVemoBP', on);

// Cards

const beginRead = newestOnly();

/** Reads the linked cards. A failure leaves those that are there; only who asks why hears of it. */
export const apiGetVemoBPCards =
  (onFailed?: OnFailed): AppThunk<Promise<boolean>> =>
  (dispatch) => {
    const isNews = beginRead();
    return dispatch(
      callApi(getVemoBPCards, {
        busy,
        onSuccess: (answer) => void (isNews() && dispatch(vemoBPCardsSuccess(answer))),
        onError: onFailed ? undefined : () => {},
        onFailed: (why) => {
          dispatch({ type: VemoBPTypes.VEMO_BP_CARDS_FAILED });
          onFailed?.(why);
        },
      }),
    );
  };

/** Unlinks a card. The list tells what became of it: a refused one may be gone already, and so may one that got no answer. */
export const apiPostVemoBPCardRemove =
  (cardId: CardId): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    let isLost = false;
    await dispatch(
      callApi((onError, onSuccess) => postVemoBPCardRemove(cardId, onError, onSuccess), {
        busy,
        onSuccess: () => void dispatch(vemoBPCardRemoveSuccess(cardId)),
        onLost: () => void (isLost = true),
      }),
    );
    // The card may have paid a part of the purchase at hand.
    if (getCartBPUseBPCard(getState().CartReducer.cart)) void dispatch(apiGetCart(getState().UserReducer));
    await dispatch(apiGetVemoBPCards());
    if (isLost && getState().VemoBPReducer.dataCards.some(({ bp_card_id }) => bp_card_id === cardId)) showLost();
  };

// Movements

/** The card whose movements were asked for last. */
let shown: CardId | undefined;

/** Reads a card's movements. Those of another card go at once, and no late answer brings them back. */
export const apiGetVemoBPMovements =
  (cardId: CardId, onFailed?: OnFailed): AppThunk<Promise<boolean>> =>
  (dispatch) => {
    if (shown !== cardId) dispatch(setVemoBPState({ prop: 'dataCardMovements', value: [] }));
    shown = cardId;
    return dispatch(
      callApi((onError, onSuccess) => getVemoBPMovements(cardId, onError, onSuccess), {
        busy,
        onSuccess: (answer) => void (shown === cardId && dispatch(vemoBPMovementsSuccess(answer))),
        onFailed: (why) => {
          dispatch(vemoBPMovementsFailed());
          onFailed?.(why);
        },
      }),
    );
  };

// The purchase at hand

/** Logs in to the partner's plan: it links the card, and the purchase. Resolves to true when that was done. */
export const apiPostVemoBPLogin =
  (form: Pick<VemoBPState, 'cardNumber' | 'password' | 'username'>): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const errors = formLoginVemoBP(form);
    dispatch(vemoBPLoginFailed(errors ?? undefined));
    if (errors) return false;
    const isDone = await dispatch(
      changeCart({
        send: (onError, onSuccess) => postVemoBPLogin(form, onError, onSuccess),
        busy,
        types: [VemoBPTypes.VEMO_BP_LOGIN_SUCCESS, VemoBPTypes.VEMO_BP_LOGIN_FAILED],
      }),
    );
    void dispatch(apiGetVemoBPCards());
    return isDone;
  };

/** Spends the card's balance on the purchase, or stops doing so. Resolves to true when that was done. */
export const apiPostVemoBPBurn = (burn: boolean): AppThunk<Promise<boolean>> =>
  changeCart({
    send: (onError, onSuccess) => postVemoBPBurn(burn, onError, onSuccess),
    busy: (on) => setLoadingState('isLoadingVemoBPCheckBox', on),
    types: [VemoBPTypes.VEMO_BP_BURN_SUCCESS, VemoBPTypes.VEMO_BP_BURN_FAILED],
  });

/** Takes the plan off the purchase. Resolves to true when that was done: the scene that has asked closes itself then. */
export const apiPostVemoBPLoginRemove = (): AppThunk<Promise<boolean>> =>
  changeCart({
    send: postVemoBPLoginRemove,
    busy,
    types: [VemoBPTypes.VEMO_BP_LOGIN_REMOVE_SUCCESS, VemoBPTypes.VEMO_BP_LOGIN_REMOVE_FAILED],
  });
