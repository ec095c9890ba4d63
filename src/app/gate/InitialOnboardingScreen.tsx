import { setDataApp } from '@/app/configuration/app.actions';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { OnBoardingSwiper } from '@/content/onboarding/OnBoardingSwiper';
import { Screens } from '@/content/onboarding/Screens';
import { OnBoardingPageHelper } from '@/content/onboarding/onboarding.rules';

/** The pages that welcome a new customer, once. */
export function InitialOnboardingScreen({ onFinished }: { onFinished: () => void }) {
  const dispatch = useAppDispatch();
  const pages = useAppSelector(({ AppReducer }) => AppReducer.dataInitAppOnboarding);
  const host = useAppSelector(({ AppReducer }) => AppReducer.imagesBaseHost) ?? '';
  const path = useAppSelector(({ AppReducer }) => AppReducer.imagesPaths?.onboarding);

  const finish = () => {
    dispatch(setDataApp({ prop: 'showInitialOnboarding', value: false }));
    onFinished();
  };

  return (
    <OnBoardingSwiper>
      {pages?.map((page, index) => (
        <Screens
          description={OnBoardingPageHelper.getText(page)}
          icon={path === undefined ? undefined : OnBoardingPageHelper.getIcon(host, path, page)}
          imageBackground={path === undefined ? undefined : OnBoardingPageHelper.getImage(host, path, page)}
          isTheLast={index === pages.length - 1}
          key={`${index} ${page.title}`}
          onPressFinish={finish}
          title={OnBoardingPageHelper.getTitle(page)}
          titleButton={OnBoardingPageHelper.getButtonText(page)}
        />
      ))}
    </OnBoardingSwiper>
  );
}
