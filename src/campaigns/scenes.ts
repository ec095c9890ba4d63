import type { Id } from '@/api/parser';
import { load, scene } from '@/app/router/scene';

export type RegisterCodeParams = {
  /** The code to register. Without it, the customer types one. */
  code?: Id;
  /** Text of the button. */
  associateToRaffleText?: string;
};

export const campaignsScenes = {
  anniversary: scene(load('AnniversaryScreen'), {
    title: 'title.anniversary',
    bar: 'title',
    options: { firstRasca: true },
  }),
  /** `showTitle` shows that the previous code has been accepted. */
  anniversaryOtherRasca: scene<{ showTitle?: boolean }>(load('AnniversaryScreen'), {
    title: 'title.anniversary',
    bar: 'title',
    options: { firstRasca: false },
  }),
  anniversaryTerms: scene(load('AnniversaryTermsScreen'), {
    forCustomers: true,
    title: 'title.anniversary',
    bar: 'title',
  }),

  anniversaryContainer: scene(load('AnniversaryScratchesScreen'), { animated: true }),
  pendingScratches: scene(load('PendingScratchesScreen'), {
    forCustomers: true,
    title: 'title.pendingScratches',
    animated: true,
  }),
  anniversaryWinModal: scene<{ prizeName?: string; footerText?: string }>(load('AnniversaryWinModal'), {
    bar: 'none',
    animated: true,
  }),
  scratchesList: scene(load('ScratchesList'), { forCustomers: true, title: 'title.scratchesList', animated: true }),
  registerCoderForRaffle: scene<RegisterCodeParams>(load('RegisterCodeForRaffleScreen'), {
    forCustomers: true,
    title: 'title.registerCodeForRaffle',
    animated: true,
  }),

  blackFriday: scene(load('BlackFridayScreen'), { bar: 'close', closeTint: 'accentOrange' }),
  blackFridayListShop: scene(load('BlackFridayListShopScreen'), { bar: 'close', closeTint: 'accentOrange' }),

  sponsored: scene(load('SponsoredScreen')),
};
