import { load, scene } from '@/app/router/scene';
import type { ItemType } from '@/catalog/product/product.state';
import type { ListType } from './lists/lists.state';

export type BrochureDetailsParams = {
  title: string;
  /** The PDF's address. */
  url: string;
};

export type CmsFullScreenParams = {
  title?: string;
  /** Shows the chosen block in place of the chosen page. */
  isCmsBlock?: boolean;
  /** The width of the page's first picture, unless `hasCustomImgSize` is false. */
  customImgSize?: { width: string };
  hasCustomImgSize?: boolean;
  /** A script to run in the page once it has loaded. */
  customInjectedJavaScript?: string;
};

export type ListDetailParams = { listType: typeof ListType.LISTS_USER | typeof ListType.LISTS_VM };

export type ListSelectParams = {
  /** What goes into the list; the product page's product when it is left out. */
  itemType?: Exclude<ItemType, 'wishlist'>;
};

export const contentScenes = {
  lists: scene(load('ListsScreen'), { forCustomers: { openList: true }, bar: 'none' }),
  listsVM: scene(load('ListsVMScreen'), { bar: 'none' }),
  listDetail: scene<ListDetailParams>(load('ListDetailScreen'), { bar: 'none' }),
  listShare: scene(load('ListShareScreen'), { forCustomers: true, bar: 'none' }),
  listSelect: scene<ListSelectParams>(load('ListSelectScreen'), { forCustomers: true, bar: 'close' }),
  lightBoxSubscribeList: scene(load('SubscribeListLightBox'), { forCustomers: true }),

  recipes: scene(load('RecipesScreen'), { title: 'title.recipes', back: 'labelled' }),
  recipesDetails: scene(load('RecipesDetailsScreen'), { title: 'title.recipes', back: 'labelled' }),

  news: scene(load('NewsScreen'), { title: 'title.news' }),
  newsDetails: scene(load('NewsDetailsScreen'), { title: 'title.news' }),

  brochure: scene(load('BrochureScreen'), { title: 'drawer.brochure', back: 'none' }),
  brochureDetails: scene<BrochureDetailsParams>(load('BrochureDetailsScreen')),

  cms: scene(load('CmsScreen'), { title: 'recipes.information' }),
  cmsFullScreen: scene<CmsFullScreenParams>(load('CmsScreen'), { back: 'labelled' }),

  contact: scene(load('ContactScreen'), { title: 'title.contact' }),
  contactSuccess: scene(load('ContactSuccessScreen')),

  job: scene(load('JobScreen'), { title: 'title.job' }),
  options: scene(load('OptionsScreen'), { title: 'title.options', flat: true, back: 'arrow' }),
  notices: scene(load('NoticesScreen'), { title: 'title.notices', flat: true, back: 'arrow' }),

  onBoardingDigitalTicket: scene(load('OnBoardingDigitalTicketScreen'), {
    title: 'title.myShopping',
    back: 'labelled',
  }),
};
