// All that isn't shown at every start: it is loaded at once, while the home stands still.
export { AppVersionScreen } from './appVersion/AppVersionScreen';
export { UniversalLinkLightBox } from './links/UniversalLinkLightBox';
export { UserContainer } from './logout/UserContainer';
export { NotificationLightBox } from './push/NotificationLightBox';
export { TopTabs } from './router/TopTabs';
export { LightBoxSelector } from '@/ui/forms/LightBoxSelector';
export { AnimatedBanner } from '@/ui/kit/AnimatedBanner';
export { default as QrDrawing } from 'react-native-qrcode-svg';
export * from '@/account/screens';
export * from '@/campaigns/screens';
export * from '@/catalog/screens';
export * from '@/checkout/screens';
export * from '@/content/screens';
export * from '@/instore/screens';
export * from '@/loyalty/screens';
export * from '@/orders/screens';
