import { lazyScreen, scene } from '@/app/router/scene';
import type { RequestLine } from '@/catalog/catalog.endpoints';
import type { ItemType } from '@/catalog/product/product.state';
import type { ListType } from './lists/lists.state';

export type BrochureDetailsParams = {
  title: string;
  /** URL of the PDF. */
  url: string;
};

export type CmsFullScreenParams = {
  title?: string;
  /** True if the screen shows the selected CMS block instead of the selected page. */
  isCmsBlock?: boolean;
  /**
   * Width of the first image. Default: the width of the screen without its margins. Ignored if `hasCustomImgSize` is
   * false.
   */
  customImgSize?: { width: string };
  hasCustomImgSize?: boolean;
  /** JavaScript that runs in the page when its HTML is ready. */
  customInjectedJavaScript?: string;
};

export type ListDetailParams = { listType: typeof ListType.LISTS_USER | typeof ListType.LISTS_VM };

export type ListSelectParams = {
  /** Source of the products to add to a list: the cart, a ready-made list or a recipe. Default: a single product. */
  itemType?: Exclude<ItemType, 'wishlist'>;
  /** Products of a recipe, or the single product. Other screens may replace them in the store before they are added. */
  lines?: RequestLine[];
};

export const contentScenes = {
  lists: scene(lazyScreen('ListsScreen'), { bar: 'none' }),
  listsVM: scene(lazyScreen('ListsVMScreen'), { bar: 'none' }),
  listDetail: scene<ListDetailParams>(lazyScreen('ListDetailScreen'), { bar: 'none' }),
  listShare: scene(lazyScreen('ListShareScreen'), { forCustomers: true, bar: 'none' }),
  listSelect: scene<ListSelectParams>(lazyScreen('ListSelectScreen'), { forCustomers: true, bar: 'close' }),
  lightBoxSubscribeList: scene(lazyScreen('SubscribeListLightBox'), { forCustomers: true }),

  recipes: scene(lazyScreen('RecipesScreen'), { title: 'title.recipes', back: 'labelled' }),
  recipesDetails: scene(lazyScreen('RecipesDetailsScreen'), { title: 'title.recipes', back: 'labelled' }),

  news: scene(lazyScreen('NewsScreen'), { title: 'title.news' }),
  newsDetails: scene(lazyScreen('NewsDetailsScreen'), { title: 'title.news' }),

  brochure: scene(lazyScreen('BrochureScreen'), { title: 'drawer.brochure' }),
  brochureDetails: scene<BrochureDetailsParams>(lazyScreen('BrochureDetailsScreen')),

  cms: scene(lazyScreen('CmsScreen'), { title: 'recipes.information' }),
  cmsFullScreen: scene<CmsFullScreenParams>(lazyScreen('CmsScreen'), { back: 'labelled' }),

  contact: scene(lazyScreen('ContactScreen'), { title: 'title.contact' }),
  contactSuccess: scene(lazyScreen('ContactSuccessScreen')),

  job: scene(lazyScreen('JobScreen'), { title: 'title.job' }),
  options: scene(lazyScreen('OptionsScreen'), { title: 'title.options', flat: true, back: 'arrow' }),
  notices: scene(lazyScreen('NoticesScreen'), { title: 'title.notices', flat: true, back: 'arrow' }),

  onBoardingDigitalTicket: scene(lazyScreen('OnBoardingDigitalTicketScreen'), {
    forCustomers: true,
    title: 'title.myShopping',
    back: 'labelled',
  }),
};
