/*
 * Checks that the notice above the consents appears without its link markers, and that its link
 * opens the right CMS page, with the default and with a configured text.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { createTestApp } from '@/api/backend.fake';
import { setAppState } from '@/app/configuration/app.state';
import { renderWithStore } from '@/app/store/renderWithStore';
import { RegisterConsents } from './RegisterConsents';

afterEach(() => jest.restoreAllMocks());

test.each([
  ['', '', /^CORVANE, .* information extended in our Privacy Policy\.$/, 'politica-privacidad-velmarket'],
  ['See our #@Privacy Policy@#', 'privacy', 'See our Privacy Policy', 'privacy'],
])('with the configured data-protection notice "%s", shows one with a link', (text, url, shown, page) => {
  // In the second row, #@ and @# disappear, and the words between them become the link that is
  // pressed below.
  const { store, opened } = createTestApp({}, 'register');
  store.dispatch(setAppState({ prop: 'registerLegalText', value: text }));
  store.dispatch(setAppState({ prop: 'registerLegalUrl', value: url }));
  renderWithStore(store, <RegisterConsents />);
  screen.getByText(shown);
  fireEvent.press(screen.getByText('Privacy Policy'));
  expect([opened[0]?.[0], store.getState().CmsReducer.cmsSelect]).toEqual(['cmsFullScreen', page]);
});
