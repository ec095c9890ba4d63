import { load, scene } from '@/app/router/scene';
import type { ItemType } from '@/catalog/product/product.state';
import type { ListType } from './lists/lists.state';

export type BrochureDetailsParams = {
  title: string;
  /** URL of the PDF. */
  url: string;
};

export type CmsFullScreenParams = {
  title?: string;
  /** Shows the selected block instead of the selected page. */
  isCmsBlock?: boolean;
  /** Width of the first image, unless `hasCustomImgSize` is false. */
  customImgSize?: { width: string };
  hasCustomImgSize?: boolean;
  /** JavaScript that runs in the page after it has loaded. */
  customInjectedJavaScript?: string;
};

export type ListDetailParams = { listType: typeof ListType.LISTS_USER | typeof ListType.LISTS_VM };

export type ListSelectParams = {
  /** Products to add to the list. Default: the product of the open product page. */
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
