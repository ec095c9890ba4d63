/*
 * Tests that the root element's size counts only if both its width and its height are above zero.
 */
import { getWindowSize } from './index.web';

const frame = (width: number, height: number) => {
  const root = document.createElement('div');
  root.id = 'root';
  // The simulated page has no layout, so both sizes would otherwise be 0.
  Object.defineProperties(root, { clientWidth: { value: width }, clientHeight: { value: height } });
  document.body.replaceChildren(root);
};

it("returns the size of the app's frame, or of the window if there is no frame", () => {
  const whole = { width: window.innerWidth, height: window.innerHeight };
  expect(getWindowSize()).toEqual(whole);
  frame(430, 0);
  expect(getWindowSize()).toEqual(whole);
  frame(430, 860);
  expect(getWindowSize()).toEqual({ width: 430, height: 860 });
});
