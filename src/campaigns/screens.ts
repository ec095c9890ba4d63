export { BlackFridayListShopScreen } from './blackFriday/BlackFridayListShopScreen';
export { BlackFridayScreen } from './blackFriday/BlackFridayScreen';
export { AnniversaryScratchesScreen } from './hub/AnniversaryScratchesScreen';
export { ScratchesList } from './participations/ScratchesList';
export { RegisterCodeForRaffleScreen } from './raffle/RegisterCodeForRaffleScreen';
export { AnniversaryWinModal } from './scratches/AnniversaryWinModal';
export { PendingScratchesScreen } from './scratches/PendingScratchesScreen';
