import { render } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { Provider } from 'react-redux';
import type { AppStore } from './index';

/** For tests: draws a part of the app with the store that it reads. */
export const renderWith = (store: AppStore, part: ReactElement) =>
  render(part, { wrapper: ({ children }) => <Provider store={store}>{children}</Provider> });
