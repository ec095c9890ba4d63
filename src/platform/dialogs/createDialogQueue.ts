import type { ShowDialog } from './types';

type Dialog = Parameters<ShowDialog>;

/** True if both dialogs show the same message and neither has an action. */
const isDuplicateOf =
  ([title, message, buttons]: Dialog) =>
  ([otherTitle, otherMessage, otherButtons]: Dialog) =>
    title === otherTitle &&
    message === otherMessage &&
    [...buttons, ...otherButtons].every(({ onPress }) => onPress === undefined);

let isOpen = false;
let dialogClosedAt = -Infinity;

/** Returns true while a dialog covers the scene. */
export const isDialogOpen = () => isOpen;

/** Returns the time at which the last dialog was closed, to ignore taps on the controls behind it. */
export const getLastDialogClosedAt = () => dialogClosedAt;

/**
 * Shows dialogs one at a time. Ignores a message without actions if the same one is already open or waiting.
 * `openAgain` opens the current dialog again, for example if the platform has removed it. Only the first answer to a
 * dialog counts.
 */
export function createDialogQueue(open: ShowDialog): { showDialog: ShowDialog; openAgain: () => void } {
  const waiting: Dialog[] = [];
  const openFirst = () => {
    const [first] = waiting;
    isOpen = first !== undefined;
    if (!first) return;
    const [title, message, buttons] = first;
    const answer = (onPress?: () => void) => {
      if (waiting[0] !== first) return;
      dialogClosedAt = performance.now();
      try {
        onPress?.();
      } finally {
        waiting.shift();
        openFirst();
      }
    };
    open(
      title,
      message,
      buttons.map((button) => ({ ...button, onPress: () => answer(button.onPress) })),
    );
  };
  return {
    showDialog: (...dialog) => {
      if (waiting.some(isDuplicateOf(dialog))) return;
      if (waiting.push(dialog) === 1) openFirst();
    },
    openAgain: openFirst,
  };
}
