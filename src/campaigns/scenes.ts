/*
 * Declares the screens of the campaigns and how the router presents each one. An entry pairs a
 * lazily loaded screen with its title, bar and other options, and a type argument to `scene`
 * states which parameters the screen accepts.
 */
import type { Id } from '@/api/parser';
import { lazyScreen, scene } from '@/app/router/scene';

/**
 * Both fields are optional, because the same screen serves a code that is already known and one
 * that the customer still has to type.
 */
export type RegisterCodeParams = {
  /** The code to register. Without it, the customer types one. */
  code?: Id;
  /** Text of the button that registers the code. */
  associateToRaffleText?: string;
};

/**
 * Two entries may share a screen: `anniversary` and `anniversaryOtherRasca` both load
 * `AnniversaryScreen` and differ in `firstRasca`. The win modal has no bar, since it draws its own
 * close button.
 */
export const campaignsScenes = {
  anniversary: scene(lazyScreen('AnniversaryScreen'), {
    title: 'title.anniversary',
    bar: 'title',
    options: { firstRasca: true },
  }),
  /** With `showTitle`, the page says that the previous code was accepted. */
  anniversaryOtherRasca: scene<{ showTitle?: boolean }>(lazyScreen('AnniversaryScreen'), {
    title: 'title.anniversary',
    bar: 'title',
    options: { firstRasca: false },
  }),
  anniversaryTerms: scene(lazyScreen('AnniversaryTermsScreen'), {
    forCustomers: true,
    title: 'title.anniversary',
    bar: 'title',
  }),

  anniversaryContainer: scene(lazyScreen('AnniversaryScratchesScreen'), { animated: true }),
  pendingScratches: scene(lazyScreen('PendingScratchesScreen'), {
    forCustomers: true,
    title: 'title.pendingScratches',
    animated: true,
  }),
  anniversaryWinModal: scene<{ prizeName?: string; footerText?: string }>(lazyScreen('AnniversaryWinModal'), {
    bar: 'none',
    animated: true,
  }),
  scratchesList: scene(lazyScreen('ScratchesList'), {
    forCustomers: true,
    title: 'title.scratchesList',
    animated: true,
  }),
  registerCoderForRaffle: scene<RegisterCodeParams>(lazyScreen('RegisterCodeForRaffleScreen'), {
    forCustomers: true,
    title: 'title.registerCodeForRaffle',
    animated: true,
  }),

  blackFriday: scene(lazyScreen('BlackFridayScreen'), { bar: 'close', closeTint: 'accentOrange' }),
  blackFridayListShop: scene(lazyScreen('BlackFridayListShopScreen'), { bar: 'close', closeTint: 'accentOrange' }),

  sponsored: scene(lazyScreen('SponsoredScreen')),
};
