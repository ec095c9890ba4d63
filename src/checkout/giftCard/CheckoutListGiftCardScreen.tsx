import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import type { ScreenProps } from '@/app/router/scene';
import { useClose } from '@/app/router/useClose';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { apiGetCart } from '@/catalog/cart/cart.actions';
import { getCartSubtotal } from '@/catalog/cart/cart.rules';
import { GiftCardList } from '@/loyalty/giftCards/GiftCardList';
import { getItemBalance } from '@/loyalty/giftCards/giftCards.rules';
import type { CustomerGiftCard } from '@/loyalty/giftCards/giftCards.state';
import { useGiftCards } from '@/loyalty/giftCards/useGiftCards';
import type { FormError } from '@/ui/forms/formError';
import { TitleMyAccount } from '@/ui/kit/TitleMyAccount';
import { useBusy } from '@/ui/kit/useBusy';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { GiftCardAmountModal } from './GiftCardAmountModal';
import { apiPostCardShipping } from './giftCard.actions';
import { parseEuros, getAmountError } from './giftCard.rules';

/** Lists the customer's gift cards, to pay a part of the order with one of them. */
export function CheckoutListGiftCardScreen({ totalPrice }: ScreenProps<{ totalPrice?: string }>) {
  const dispatch = useAppDispatch();
  const close = useClose();
  const giftCards = useGiftCards();
  const subtotal = useAppSelector(({ CartReducer }) => getCartSubtotal(CartReducer.cart));
  const [chosen, setChosen] = useState<CustomerGiftCard['card_number']>();
  // Another device may use or remove the card while the form for its amount is open.
  const card = giftCards.cards.find(({ card_number }) => card_number === chosen);
  const [errors, setErrors] = useState<FormError[]>([]);
  const [isLoading, during] = useBusy();
  useEffect(() => void dispatch(apiGetCart()), [dispatch]);

  const choose = (next?: CustomerGiftCard) => {
    setErrors([]);
    setChosen(next?.card_number);
  };
  const pay = async (typed: string) => {
    if (!card) return;
    const problem = getAmountError(typed, getItemBalance(card), totalPrice ?? subtotal);
    setErrors(problem ? [{ key: 'price', value: strings(problem) }] : []);
    if (problem) return;
    if (await during(dispatch(apiPostCardShipping(parseEuros(typed), card.card_number)))) close();
  };

  return (
    <>
      <TitleMyAccount containerStyle={styles.title} title={strings('title.giftCard')} />
      <GiftCardList giftCards={giftCards} onPress={choose} />
      <GiftCardAmountModal
        error={errors}
        isLoading={isLoading}
        onPressButton={(typed) => void pay(typed)}
        onPressClose={() => choose()}
        visible={card !== undefined}
      />
    </>
  );
}

const styles = StyleSheet.create({ title: { width: '100%', padding: Style.PADDING } });
