import { act, screen } from '@testing-library/react-native';
import { Switch } from 'react-native';
import { openScene, press, testDamagedResponses, typeAndSubmit } from '@/api/testDamagedResponses';
import { RouteManager } from '@/app/router/RouteManager';
import { strings } from '@/ui/texts';

const PURSE = '2810004100044';
const GIFT_CARD = '5010004100049';
const PLAN_CARD = '7056904100010032';

testDamagedResponses({
  'changes the wallet': {
    steps: async () => {
      await openScene(RouteManager.myAccountWallet);
      await press('Monedero');
      await press(/^Delete card/);
      await press(strings('lightBoxDeleteCard.deleteCard'), 'link');
      await openScene(RouteManager.myAccountWalletAddCardType);
      await press('Monedero');
      await press(strings('coupon.enterNumber'));
      await typeAndSubmit(strings('wallet.cardNumber'), PURSE);
      await typeAndSubmit(strings('wallet.cardPIN'), '1234');
      await press(strings('button.addCard'));
    },
    sends: [
      'GET wallet/customer/cardtypes',
      'GET wallet/cards',
      'GET wallet/cardhistory/:id/:id',
      'POST wallet/card/remove',
      'GET wallet/cardtypes',
      'POST wallet/card/assign',
    ],
    verifiable: ['POST wallet/card/remove', 'POST wallet/card/assign'],
  },
  'changes the gift cards': {
    steps: async () => {
      await openScene(RouteManager.myAccountGiftCards);
      await press(/0018/);
      await press(strings('button.remove'));
      await openScene(RouteManager.myAccountGiftCardMovements, { cardNumber: '5010004100025' });
      await openScene(RouteManager.myAccountGiftCardAdd);
      await typeAndSubmit(strings('giftCard.titleCard'), GIFT_CARD);
      await press(strings('button.addCard'));
    },
    sends: [
      'GET customer/giftcards',
      'GET customer/giftcardmovements/:id',
      'DELETE customer/giftcards/:id',
      'POST customer/addgiftcard',
    ],
    verifiable: ['POST customer/addgiftcard'],
  },
  'changes the coupons': {
    steps: async () => {
      await openScene(RouteManager.myAccountCoupons);
      const [first] = screen.UNSAFE_queryAllByType(Switch);
      act(() => void first?.props.onValueChange(true));
      await openScene(RouteManager.myAccountCouponsAddCouponData);
      await typeAndSubmit(strings('coupon.couponNumber'), 'VERANO6');
      await press(strings('coupon.addCoupon'));
    },
    sends: ['GET kupla/coupons', 'POST kupla/coupons/active', 'POST kupla/coupons/add'],
    verifiable: ['POST kupla/coupons'],
  },
  'opens the Vemitos': {
    steps: () => openScene(RouteManager.myAccountMyVemitos),
    sends: [
      'GET vemitos/customer/totalvemitos',
      'GET vemitos/customer/history',
      'GET vemitos/customer/packages/nextoexpire',
    ],
  },
  'connects a VemoBP account and card': {
    steps: async () => {
      await openScene(RouteManager.myAccountVemoBP);
      await press(strings('button.addCard'));
      await typeAndSubmit(strings('vemoBP.cardVemoBP'), PLAN_CARD);
      await typeAndSubmit(strings('vemoBP.userVemoBP'), 'ana');
      await typeAndSubmit(strings('vemoBP.passwordVemoBP'), 'velmarket');
      await openScene(RouteManager.myAccountWalletAssignCardList);
      await press(/^See VemoBP/);
      await press(strings('vemoBP.useVemoBPPointsWallet'), 'checkbox');
      await press(strings('button.continue'));
      await press(/^See VemoBP/);
      await press(strings('wallet.removeCard'));
      await openScene(RouteManager.myAccountVemoBP);
      await press(/^MOVEMENTS/);
      await openScene(RouteManager.myAccountVemoBP);
      await press(strings('button.remove'));
    },
    sends: [
      'GET customer/bpcard',
      'POST vemobp/login',
      'POST vemobp/burn/:id',
      'POST vemobp/remove',
      'GET customer/bpcardmovements/:id',
      'POST customer/removebpcard',
    ],
    verifiable: ['POST vemobp/', 'POST customer/removebpcard'],
  },
});
