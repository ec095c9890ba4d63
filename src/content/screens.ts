export { CmsScreen } from './cms/CmsScreen';
export { NewsDetailsScreen } from './news/NewsDetailsScreen';
export { NewsScreen } from './news/NewsScreen';
export { OnBoardingDigitalTicketScreen } from './onboarding/OnBoardingDigitalTicketScreen';
