/*
 * Checks that a single `closeLogin` removes the whole login, however many scenes lie on top of its
 * first one, and returns to where it was opened. Each case supplies the navigation that follows
 * the opening.
 */
import { act } from '@testing-library/react-native';
import { AppRouter } from '@/app/router/AppRouter';
import { RouteManager } from '@/app/router/RouteManager';
import { makeStore } from '@/app/store';
import { renderWithStore } from '@/app/store/renderWithStore';
import { closeLogin } from './closeLogin';

jest.mock('@/app/gate/AppGateScreen', () => ({ AppGateScreen: () => null }));
// The login's screens render nothing, so they can't navigate by themselves, and the stack holds
// just what a case has opened.
jest.mock('./LoginScreen', () => ({ LoginScreen: () => null }));
jest.mock('./LoginPasswordScreen', () => ({ LoginPasswordScreen: () => null }));
jest.mock('../register/RegisterScreen', () => ({ RegisterScreen: () => null }));
jest.mock('../recovery/RememberPasswordMessageScreen', () => ({ RememberPasswordMessageScreen: () => null }));

const { route } = RouteManager;

test.each([
  ['the first step', () => {}],
  ['the second step of a remembered customer', () => route('loginPassword', { type: 'replace' })],
  [
    'a code, behind a light box',
    () => {
      // Puts three scenes on top of the first step, and the light box has to go as well.
      route('loginPassword');
      route('rememberPasswordMessage');
      route('lightBoxSubscribeList');
    },
  ],
  ['the registration', () => route('register')],
  ['the password recovery', () => route('rememberPassword')],
])('closing the login at %s returns to the previous screen', async (_, openNext) => {
  renderWithStore(makeStore(), <AppRouter />);
  const steps = [() => route('recipes'), () => route('authScene'), openNext, closeLogin];
  // Each step gets its own `act`, so that its navigation is rendered before the next one starts.
  for (const step of steps) await act(async () => step());
  expect(RouteManager.currentScene()).toBe('recipes');
});
