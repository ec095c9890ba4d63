import { render } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { Provider } from 'react-redux';
import type { AppStore } from './index';

/** Renders an element with a store, for tests. */
export const renderWithStore = (store: AppStore, part: ReactElement) =>
  render(part, { wrapper: ({ children }) => <Provider store={store}>{children}</Provider> });
