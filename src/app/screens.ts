// Screens, components and actions that the start doesn't need. In the browser, they are in a script of their own, which
// loads later.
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
