/*
 * Runs the real router and store to check that a remembered customer gets from the login's entry
 * scene to the password step without doing anything.
 */
import { act, screen } from '@testing-library/react-native';
import { AppRouter } from '@/app/router/AppRouter';
import { RouteManager } from '@/app/router/RouteManager';
import { makeStore } from '@/app/store';
import { renderWithStore } from '@/app/store/renderWithStore';
import { closeLogin } from './closeLogin';
import { setLoginRememberState } from './loginRemember.state';

jest.mock('@/app/gate/AppGateScreen', () => ({ AppGateScreen: () => null }));

test('opens the second step for a remembered customer, every time', async () => {
  const store = makeStore();
  store.dispatch(setLoginRememberState({ prop: 'usernameRememberLogin', value: 'ana@example.com' }));
  renderWithStore(store, <AppRouter />);
  // The second round shows that closing the login leaves nothing behind that would stop the next
  // opening from moving on.
  for (let time = 1; time <= 2; time++) {
    await act(async () => RouteManager.route(RouteManager.authScene));
    expect(RouteManager.currentScene()).toBe('loginPassword');
    // Waits for the text, because the second step opens asynchronously.
    expect(await screen.findByText('ana@example.com')).toBeTruthy();
    await act(async () => closeLogin());
    expect(RouteManager.currentScene()).toBe('app');
  }
});
