import type { ShowDialog } from './types';

type Dialog = Parameters<ShowDialog>;

/** Whether one dialog says all that the other does, and neither leads to anything. */
const saysTheSame =
  ([title, message, buttons]: Dialog) =>
  ([otherTitle, otherMessage, otherButtons]: Dialog) =>
    title === otherTitle &&
    message === otherMessage &&
    [...buttons, ...otherButtons].every(({ onPress }) => onPress === undefined);

let answeredAt = -Infinity;

/** When a dialog has gone last, and what lies beneath came into reach. */
export const lastAnsweredAt = () => answeredAt;

/**
 * Makes dialogs wait for each other: the next opens when the one before is answered. What one of them says already isn't
 * said again. `openAgain` is for a platform that may have taken the open one away; an answer counts once, whichever of
 * its openings it comes from.
 */
export function createDialogQueue(open: ShowDialog): { showDialog: ShowDialog; openAgain: () => void } {
  const waiting: Dialog[] = [];
  const openFirst = () => {
    const [first] = waiting;
    if (!first) return;
    const [title, message, buttons] = first;
    const answer = (onPress?: () => void) => {
      if (waiting[0] !== first) return;
      answeredAt = performance.now();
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
      if (waiting.some(saysTheSame(dialog))) return;
      if (waiting.push(dialog) === 1) openFirst();
    },
    openAgain: openFirst,
  };
}
