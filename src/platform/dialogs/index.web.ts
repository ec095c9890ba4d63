/*
 * Shows the app's dialogs in the browser as modal `dialog` elements. The queue decides when one
 * opens; the callback here then builds it, adds it to the page and focuses its first button. A
 * click removes the element and runs the handler from the queue, which in turn opens the next
 * waiting dialog.
 */
import { Colors } from '@/ui/theme/colors';
import { systemFont } from '@/ui/kit/systemFont';
import { createDialogQueue } from './createDialogQueue';
import type { DialogButton } from './types';

/**
 * The `arrive` animation moves nothing: it only blocks the pointer for 0.4 seconds, the same time
 * as the 400 ms for keys below. An empty title hides the heading, and the message then gets the
 * space above it.
 */
const styles = `
dialog.alert { width: min(320px, calc(100vw - 48px)); padding: 0; border: 0; border-radius: 16px;
  font: 16px/1.4 ${systemFont}; color: ${Colors.neutralBlack}; box-shadow: 0 12px 40px rgba(0, 0, 0, .25);
  animation: arrive .4s }
/* Ignore the second tap of a double tap: it was meant for the screen behind the dialog. */
@keyframes arrive { from, to { pointer-events: none } }
dialog.alert::backdrop { background: ${Colors.translucentModalBackground} }
dialog.alert h2 { margin: 0; padding: 22px 24px 0; font-size: 18px; font-weight: 700 }
dialog.alert p { margin: 0; padding: 12px 24px 20px; white-space: pre-line; overflow-wrap: anywhere }
dialog.alert h2:empty { display: none }
dialog.alert h2:empty + p { padding-top: 24px }
dialog.alert div { display: flex; justify-content: flex-end; gap: 4px; padding: 0 12px 12px }
dialog.alert button { min-height: 44px; padding: 0 16px; border: 0; border-radius: 8px; background: none;
  font: 600 16px ${systemFont}; color: ${Colors.primary}; cursor: pointer }
dialog.alert button.cancel { color: ${Colors.primaryText}; font-weight: 500 }
dialog.alert button:focus-visible { outline: 2px solid ${Colors.primary} }
`;

function addStylesOnce() {
  if (document.getElementById('alert-styles')) return;
  const sheet = document.createElement('style');
  sheet.id = 'alert-styles';
  sheet.textContent = styles;
  document.head.append(sheet);
}

/**
 * Sets plain text, so markup in a title or message is shown as it is written, not interpreted.
 */
function createElement<Tag extends keyof HTMLElementTagNameMap>(tag: Tag, text = '') {
  const created = document.createElement(tag);
  created.textContent = text;
  return created;
}

function createButton({ text, onPress, cancel }: DialogButton, close: () => void) {
  const button = createElement('button', text);
  button.type = 'button';
  button.className = cancel ? 'cancel' : 'accept';
  // Removes the dialog first, because `onPress` opens the next one before it returns. The old
  // dialog also disappears if the button's action throws.
  button.addEventListener('click', () => {
    close();
    onPress?.();
  });
  return button;
}

/**
 * Gives each dialog ids of its own, so that its ARIA attributes never refer to the text of another
 * one.
 */
let count = 0;

export const { showDialog } = createDialogQueue((title, message, buttons) => {
  addStylesOnce();
  const dialog = createElement('dialog');
  const heading = createElement('h2', title);
  const body = createElement('p', message);
  const row = createElement('div');
  count += 1;
  heading.id = `alert-title-${count}`;
  body.id = `alert-message-${count}`;
  dialog.className = 'alert';
  dialog.setAttribute('role', 'alertdialog');
  // Without a title, the message has to name the dialog: the empty heading is hidden.
  dialog.setAttribute('aria-labelledby', title ? heading.id : body.id);
  dialog.setAttribute('aria-describedby', body.id);
  row.append(...buttons.map((button) => createButton(button, () => dialog.remove())));
  dialog.append(heading, body, row);
  // The Escape key and the phone's back gesture don't close the dialog, not even when repeated.
  dialog.setAttribute('closedby', 'none');
  const openedAt = performance.now();
  dialog.addEventListener('keydown', (event) => {
    // A key that is still held down, or pressed again at once, was meant for the button that opened the dialog.
    const isAccidental = event.repeat || performance.now() - openedAt < 400;
    if (event.key === 'Escape' || (['Enter', ' '].includes(event.key) && isAccidental)) event.preventDefault();
  });
  dialog.addEventListener('cancel', (event) => event.preventDefault());
  // The order matters: `showModal` throws if the element isn't in the document yet.
  document.body.append(dialog);
  dialog.showModal();
  // If there are two buttons, the first one cancels.
  row.querySelector('button')?.focus();
});
