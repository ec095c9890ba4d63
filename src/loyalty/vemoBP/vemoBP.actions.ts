import { type Id, isSameId } from '@/api/parser';
import { mutate } from '@/api/mutate';
import { fetchAndStore } from '@/api/fetchAndStore';
import { fetchAndCheck } from '@/api/fetchAndCheck';
import type { Result } from '@/api/result';
import type { AppThunk } from '@/app/store';
import { changeCart, refetchCartAfterOwnChange } from '@/catalog/cart/cart.actions';
import { getCartBPBurnBPCard, getCartBPCard, getCartBPUseBPCard } from '@/catalog/cart/cart.rules';
import { formLoginVemoBP } from '@/ui/forms/rules/loyalty.rules';
import {
  getVemoBPCards,
  getVemoBPMovements,
  postVemoBPBurn,
  postVemoBPCardRemove,
  postVemoBPLogin,
  postVemoBPLoginRemove,
} from '../loyalty.endpoints';
import {
  type VemoBPState,
  VemoBPTypes,
  setLoadingState,
  setMovementsCard,
  vemoBPCardRemoveSuccess,
  vemoBPCardsSuccess,
  vemoBPLoginFailed,
  vemoBPMovementsFailed,
  vemoBPMovementsSuccess,
} from './vemoBP.state';

const setBusy = (on: boolean) => setLoadingState('isLoadingVemoBP', on);

// Cards

/** Fetches the linked cards. A failure keeps the previous ones. */
export const apiGetVemoBPCards = () =>
  fetchAndStore(getVemoBPCards(), {
    busy: setBusy,
    succeeded: vemoBPCardsSuccess,
    failed: () => ({ type: VemoBPTypes.VEMO_BP_CARDS_FAILED }),
  });

const checkUnlinked = (cardId: Id) =>
  fetchAndCheck(
    apiGetVemoBPCards(),
    ({ bp_cards: cards = [] }) => !cards.some((card) => isSameId(card.bp_card_id, cardId)),
  );

/** Unlinks a card from the account. */
export const apiPostVemoBPCardRemove =
  (cardId: Id): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { is } = await dispatch(
      mutate(postVemoBPCardRemove(cardId), { busy: setBusy, wasApplied: () => checkUnlinked(cardId) }),
    );
    if (is !== 'done') return;
    dispatch(vemoBPCardRemoveSuccess(cardId));
    // The card may have paid part of the cart.
    if (getCartBPUseBPCard(getState().CartReducer.cart)) void dispatch(refetchCartAfterOwnChange());
    await dispatch(apiGetVemoBPCards());
  };

/** Fetches a card's movements. Clears the movements of another card first. */
export const apiGetVemoBPMovements =
  (cardId: Id): AppThunk<Promise<Result<unknown>>> =>
  (dispatch) => {
    dispatch(setMovementsCard(cardId));
    return dispatch(
      fetchAndStore(getVemoBPMovements(cardId), {
        busy: setBusy,
        succeeded: vemoBPMovementsSuccess,
        failed: () => vemoBPMovementsFailed(),
      }),
    );
  };

// Paying with the card

/** Logs in to the partner's plan, which links the card to the account and the cart. Returns true on success. */
export const apiPostVemoBPLogin =
  (form: Pick<VemoBPState, 'cardNumber' | 'password' | 'username'>): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const errors = formLoginVemoBP(form);
    dispatch(vemoBPLoginFailed(errors ?? undefined));
    if (errors) return false;
    const { is } = await dispatch(
      changeCart(postVemoBPLogin(form), {
        busy: setBusy,
        wasAppliedIn: (cart, before) => getCartBPUseBPCard(cart) && getCartBPCard(cart) !== getCartBPCard(before),
        types: [VemoBPTypes.VEMO_BP_LOGIN_SUCCESS, VemoBPTypes.VEMO_BP_LOGIN_FAILED],
      }),
    );
    if (is === 'done') void dispatch(apiGetVemoBPCards());
    return is === 'done';
  };

/** Pays with the card's balance, or cancels this payment if `burn` is false. Returns true on success. */
export const apiPostVemoBPBurn =
  (burn: boolean): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const { is } = await dispatch(
      changeCart(postVemoBPBurn(burn), {
        busy: (on) => setLoadingState('isLoadingVemoBPCheckBox', on),
        wasAppliedIn: (cart) => getCartBPBurnBPCard(cart) === burn,
        types: [VemoBPTypes.VEMO_BP_BURN_SUCCESS, VemoBPTypes.VEMO_BP_BURN_FAILED],
      }),
    );
    return is === 'done';
  };

/** Removes the plan's card from the cart. Returns true on success. */
export const apiPostVemoBPLoginRemove = (): AppThunk<Promise<boolean>> => async (dispatch) => {
  const { is } = await dispatch(
    changeCart(postVemoBPLoginRemove(), {
      busy: setBusy,
      wasAppliedIn: (cart) => !getCartBPUseBPCard(cart),
      types: [VemoBPTypes.VEMO_BP_LOGIN_REMOVE_SUCCESS, VemoBPTypes.VEMO_BP_LOGIN_REMOVE_FAILED],
    }),
  );
  return is === 'done';
};
