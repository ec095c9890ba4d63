export { MyAccountGiftCardAddScreen } from './giftCards/MyAccountGiftCardAddScreen';
export { MyAccountGiftCardDetailScreen } from './giftCards/MyAccountGiftCardDetailScreen';
export { MyAccountGiftCardMovementsScreen } from './giftCards/MyAccountGiftCardMovementsScreen';
export { MyAccountGiftCardScreen, MyAccountGiftCardsScreen } from './giftCards/MyAccountGiftCardsScreen';
export { QrCodeLightBox } from './qrCode/QrCodeLightBox';
