import { windowSize } from './index.web';

const frame = (width: number, height: number) => {
  const root = document.createElement('div');
  root.id = 'root';
  Object.defineProperties(root, { clientWidth: { value: width }, clientHeight: { value: height } });
  document.body.replaceChildren(root);
};

it('measures the frame that the app stands in, and the window while there is none', () => {
  const whole = { width: window.innerWidth, height: window.innerHeight };
  expect(windowSize()).toEqual(whole);
  frame(430, 0);
  expect(windowSize()).toEqual(whole);
  frame(430, 860);
  expect(windowSize()).toEqual({ width: 430, height: 860 });
});
