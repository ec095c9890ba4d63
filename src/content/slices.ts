import { BrochureReducer } from './brochures/brochure.state';
import { CmsReducer } from './cms/cms.state';
import { ContactReducer } from './contact/contact.state';
import { ListsReducer } from './lists/lists.state';
import { NewsReducer } from './news/news.state';
import { OnBoardingReducer } from './onboarding/onboarding.state';
import { RecipesReducer } from './recipes/recipes.state';

export const contentSlices = [
  BrochureReducer,
  CmsReducer,
  ContactReducer,
  ListsReducer,
  NewsReducer,
  OnBoardingReducer,
  RecipesReducer,
] as const;
