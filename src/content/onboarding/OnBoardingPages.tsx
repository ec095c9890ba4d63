import type { ImagesPaths } from '@/app/configuration/globalConfig';
import { useAppSelector } from '@/app/store';
import { OnBoardingSwiper } from './OnBoardingSwiper';
import { OnBoardingPageHelper } from './onboarding.rules';
import type { OnboardingPage } from './onboarding.state';
import { Screens } from './Screens';

type OnBoardingPagesProps = {
  pages?: readonly OnboardingPage[] | null;
  /** Name of the configured folder with the images. */
  folder: keyof ImagesPaths;
  onFinished: () => void;
};

/** Pages of an introduction, from the configuration. */
export function OnBoardingPages({ pages, folder, onFinished }: OnBoardingPagesProps) {
  const host = useAppSelector(({ AppReducer }) => AppReducer.imagesBaseHost) ?? '';
  const path = useAppSelector(({ AppReducer }) => AppReducer.imagesPaths?.[folder]);
  return (
    <OnBoardingSwiper>
      {pages?.map((page, index) => (
        <Screens
          description={OnBoardingPageHelper.getText(page)}
          icon={path === undefined ? undefined : OnBoardingPageHelper.getIcon(host, path, page)}
          imageBackground={path === undefined ? undefined : OnBoardingPageHelper.getImage(host, path, page)}
          isTheLast={index === pages.length - 1}
          key={`${index} ${page.title}`}
          onPressFinish={onFinished}
          title={OnBoardingPageHelper.getTitle(page)}
          titleButton={OnBoardingPageHelper.getButtonText(page)}
        />
      ))}
    </OnBoardingSwiper>
  );
}
