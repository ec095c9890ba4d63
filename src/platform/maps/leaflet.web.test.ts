import { render } from '@testing-library/react-native/pure';
import { createElement } from 'react';
import { settings } from '@/platform/settings';
import { LeafletMap } from './LeafletMap';

/** The test environment has no `ResizeObserver`. */
class FakeResizeObserver {
  observe() {}
  disconnect() {}
}

const props = {
  region: { latitude: 28, longitude: -15, latitudeDelta: 6, longitudeDelta: 6 },
  markers: [],
  showsCustomer: false,
  onLoadFailed: () => {},
};

test('shows the copyright notice of the map images, and opens its link in another tab', () => {
  Object.assign(globalThis, { IS_REACT_NATIVE_TEST_ENVIRONMENT: true, ResizeObserver: FakeResizeObserver });
  jest.replaceProperty(settings, 'MAP_ATTRIBUTION', '© <a href="https://tiles.example/copyright">Tiles</a>');
  const host = document.createElement('div');
  render(createElement(LeafletMap, props), { createNodeMock: () => host });
  expect(host.textContent).toContain('© Tiles');
  expect(host.querySelector('a')?.target).toBe('_blank');
});
