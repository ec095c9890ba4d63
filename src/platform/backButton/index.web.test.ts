/*
 * Fires the events that the handler listens to on `window`, and counts its calls with different
 * dialogs in the document. Both tests must call `stop`, since they share `window` and a remaining
 * listener would react to the other test's events.
 */
import { onHardwareBack } from './index.web';

const press = () => window.dispatchEvent(new PopStateEvent('popstate'));
const escape = () => document.body.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true }));

test('Escape calls the handler only if a light box is on top', () => {
  const handler = jest.fn(() => true);
  const stop = onHardwareBack(handler);
  escape();
  expect(handler).not.toHaveBeenCalled();
  document.body.innerHTML = '<div id="root"><div role="dialog"></div></div>';
  escape();
  expect(handler).toHaveBeenCalledTimes(1);
  // A text field stops the event.
  document.body.addEventListener('keydown', (event) => event.stopPropagation(), { once: true });
  escape();
  expect(handler).toHaveBeenCalledTimes(2);
  // A React Native modal above the light box closes itself.
  document.body.insertAdjacentHTML('beforeend', '<div role="dialog"></div>');
  escape();
  expect(handler).toHaveBeenCalledTimes(2);
  document.body.innerHTML = '';
  stop();
});

test("the browser's Back works in the app, but not behind a dialog", () => {
  // Returning true means that the press was used, so a new history entry is added instead of
  // leaving the page.
  const handler = jest.fn(() => true);
  const stop = onHardwareBack(handler);
  press();
  expect(handler).toHaveBeenCalledTimes(1);

  const dialog = document.createElement('dialog');
  // The attribute is enough, because the code looks for `dialog[open]`.
  dialog.setAttribute('open', '');
  document.body.append(dialog);
  press();
  expect(handler).toHaveBeenCalledTimes(1);

  dialog.remove();
  stop();
  press();
  expect(handler).toHaveBeenCalledTimes(1);
});
