import { OnBoardingPageHelper } from './onboarding.rules';

test('a page breaks its lines where the configuration says, and has an address only for a picture that it names', () => {
  const page = { text: String.raw`One\nTwo\nThree`, icon: 'tag.png' };
  expect(OnBoardingPageHelper.getText(page)).toBe('One\nTwo\nThree');
  expect(OnBoardingPageHelper.getIcon('https://img.test', '/onboarding', page)).toBe(
    'https://img.test/onboarding/tag.png',
  );
  expect(OnBoardingPageHelper.getImage('https://img.test', '/onboarding', page)).toBe('');
});
