/*
 * Lets the customer apply a wallet card to the order, change its amount or take it off. The screen
 * looks up the current version of the card it was opened with, and the kind of card and its
 * applied payment decide which fields and buttons appear. The apply and remove buttons run their
 * actions through a shared hook, which closes the form on success and leaves it open on failure.
 * The amount itself travels through the wallet state: it is filled in when the form opens and
 * cleared when it closes.
 */
import { useEffect, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/app/router/scene';
import { useClose } from '@/app/router/useClose';
import { type AppThunk, useAppDispatch, useAppSelector } from '@/app/store';
import { apiPostVemoBPLoginRemove } from '@/loyalty/vemoBP/vemoBP.actions';
import { RestrictionsNotice } from '@/loyalty/wallet/RestrictionsNotice';
import { postApplyCardAmountFailed, setWalletState } from '@/loyalty/wallet/wallet.state';
import {
  apiPostWalletApplyCardAmount,
  apiPostWalletRemoveCardAmount,
  fetchCardPayments,
} from '@/loyalty/wallet/walletCheckout.actions';
import { FormPage } from '@/ui/forms/FormPage';
import { TitleMyAccount } from '@/ui/kit/TitleMyAccount';
import { ButtonType, VemoButton } from '@/ui/kit/VemoButton';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import type { AssignedCard } from '../scenes';
import { AmountForm } from './AmountForm';
import { CancelButton } from './CancelButton';
import { VemoBPForm } from './VemoBPForm';
import { getInitialAmount, toAssignedCard } from './assignedCard.rules';

/**
 * The plan comes first, then cards with a balance, so the last line is reached by discount cards
 * alone. Of those, an applied one can just be removed, and the title says so with the button's own
 * text.
 */
function getFormTitle({ isVemoBP, isDiscount, cardAppliedAmount }: AssignedCard): string {
  if (isVemoBP) return strings('title.applyVemoBP');
  if (!isDiscount) return strings('title.applyCardAmount');
  return strings(cardAppliedAmount ? 'button.removeDiscountCard' : 'title.applyCardDiscount');
}

/** Returns `change`, which runs an action and closes the form if that succeeds. */
function useCardChange() {
  const dispatch = useAppDispatch();
  const close = useClose();
  // Both flags come from the store, so the two buttons see each other's requests although each
  // calls this hook itself.
  const isApplying = useAppSelector(({ WalletReducer }) => WalletReducer.isLoadingPostApplyCardAmount);
  const isRemoving = useAppSelector(({ WalletReducer }) => WalletReducer.isLoadingPostRemoveCardAmount);
  const change = async (action: AppThunk<Promise<boolean>>) => {
    Keyboard.dismiss();
    // An action that resolves to false leaves the form open, so the customer keeps the typed
    // amount and can try again.
    if (await dispatch(action)) close();
  };
  // Wraps `change` so that press handlers return nothing instead of a promise.
  return { isApplying, isRemoving, change: (action: AppThunk<Promise<boolean>>) => void change(action) };
}

/**
 * Shows its own request as loading and is disabled during a removal, so the two changes can't be
 * started together from here.
 */
function ApplyButton(card: AssignedCard) {
  const { isApplying, isRemoving, change } = useCardChange();
  return (
    <VemoButton
      buttonText={strings(card.isDiscount ? 'button.applyDiscount' : 'button.applyCardBalance')}
      disabled={isRemoving}
      loading={isApplying}
      onPress={() => change(apiPostWalletApplyCardAmount(card))}
    />
  );
}

/**
 * The payments are fetched after the removal has finished, as a parallel fetch could still count
 * the plan. They are also fetched when the removal failed, but the result reports the removal
 * alone, and that decides whether the form closes.
 */
const removeVemoBPFromOrder = (): AppThunk<Promise<boolean>> => async (dispatch) => {
  const isDone = await dispatch(apiPostVemoBPLoginRemove());
  await dispatch(fetchCardPayments());
  return isDone;
};

function RemoveButton(card: AssignedCard) {
  const { isApplying, isRemoving, change } = useCardChange();
  // Removing the plan goes through another action than removing a card, so the button also has to
  // follow the plan's own loading flags.
  const plan = useAppSelector(({ VemoBPReducer }) => VemoBPReducer);
  return (
    <VemoButton
      buttonText={strings('wallet.removeCard')}
      disabled={isApplying || plan.isLoadingVemoBPCheckBox}
      loading={isRemoving || plan.isLoadingVemoBP}
      onPress={() => change(card.isVemoBP ? removeVemoBPFromOrder() : apiPostWalletRemoveCardAmount(card))}
      type={ButtonType.OUTLINED}
    />
  );
}

/** Fills the amount field with the applied amount, or else the card's balance. Clears it when the form closes. */
function usePrefillAmount(card: AssignedCard) {
  const dispatch = useAppDispatch();
  // `useState` keeps the first value. The card passed in may be refreshed while the form is open,
  // and a new initial amount would run the effect again and overwrite what the customer has typed.
  const [initial] = useState(getInitialAmount(card));
  useEffect(() => {
    dispatch(setWalletState({ prop: 'cardAmountToApply', value: initial }));
    // Runs when the form closes, whether by success, by cancelling or by going back. Without it
    // the amount would still be in the shared state when another card's form opens.
    return () => {
      dispatch(setWalletState({ prop: 'cardAmountToApply', value: '' }));
      dispatch(postApplyCardAmountFailed());
    };
  }, [dispatch, initial]);
}

/** Returns the card with its current balance: the card may also pay on another device. */
function useCurrentCard(opened: AssignedCard): AssignedCard {
  const { appliedCards, userCards } = useAppSelector(({ WalletReducer }) => WalletReducer);
  const current = userCards.find(({ number }) => number === opened.cardNumber);
  // If the card is no longer in the list, the copy from the route keeps the form usable instead of
  // leaving it without data.
  return current ? toAssignedCard(current, appliedCards) : opened;
}

/** Form to use a wallet card for the order, or to stop using it. */
export function MyAccountWalletAssignCardFormScreen({ cardProps }: ScreenProps<{ cardProps: AssignedCard }>) {
  const card = useCurrentCard(cardProps);
  const close = useClose();
  const appliedCards = useAppSelector(({ WalletReducer }) => WalletReducer.appliedCards);
  // Looks for the card among the applied payments by number, so the remove button follows the
  // current state and not the copy passed at opening.
  const isApplied = appliedCards.some((applied) => applied.card.number === card.cardNumber);
  // With this, a balance card gets the amount field and an apply button, plus a remove button once
  // applied. A discount card gets one of the two buttons: apply before, remove after. The plan has
  // its own form and can be removed at any time.
  const hasBalance = !card.isVemoBP && !card.isDiscount;
  usePrefillAmount(card);
  return (
    <FormPage>
      <View style={styles.form}>
        <TitleMyAccount containerStyle={styles.title} title={getFormTitle(card)} />
        {hasBalance && <AmountForm {...card} />}
        {card.hasRestrict && !card.isDiscount && (
          <RestrictionsNotice cardId={card.cardId} cardNumber={card.cardNumber} />
        )}
        {card.isVemoBP && <VemoBPForm onDone={close} />}
        {(hasBalance || (card.isDiscount && !isApplied)) && <ApplyButton {...card} />}
        {(isApplied || card.isVemoBP) && <RemoveButton {...card} />}
        <CancelButton />
      </View>
    </FormPage>
  );
}

const styles = StyleSheet.create({
  form: { gap: Style.PADDING_LESS8 },
  title: { width: '100%', marginTop: Style.PADDING },
});
