export { CmsScreen } from './cms/CmsScreen';
export { OnBoardingDigitalTicketScreen } from './onboarding/OnBoardingDigitalTicketScreen';
