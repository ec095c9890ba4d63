import { OnBoardingPageHelper } from './onboarding.rules';

test('converts line breaks, and returns URLs only for existing images', () => {
  const page = { text: String.raw`One\nTwo\nThree`, icon: 'tag.png' };
  expect(OnBoardingPageHelper.getText(page)).toBe('One\nTwo\nThree');
  expect(OnBoardingPageHelper.getIcon('https://img.test', '/onboarding', page)).toBe(
    'https://img.test/onboarding/tag.png',
  );
  expect(OnBoardingPageHelper.getImage('https://img.test', '/onboarding', page)).toBe('');
});
