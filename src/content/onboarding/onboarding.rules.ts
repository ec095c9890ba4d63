import type { OnboardingPage } from './onboarding.state';

type Page = OnboardingPage | null | undefined;

const imageUrl = (host: string, path: string, file?: string) => (file ? `${host}${path}/${file}` : '');

export const OnBoardingPageHelper = {
  getTitle: (page: Page): string => page?.title ?? '',
  getText: (page: Page): string => (page?.text ?? '').replaceAll(String.raw`\n`, '\n'),
  getButtonText: (page: Page): string => page?.button_text ?? '',
  getIcon: (host: string, path: string, page: Page): string => imageUrl(host, path, page?.icon),
  getImage: (host: string, path: string, page: Page): string => imageUrl(host, path, page?.image),
};
