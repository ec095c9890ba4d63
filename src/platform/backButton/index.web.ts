import type { OnHardwareBack } from './types';

const keepEntry = () => window.history.pushState({ caught: true }, '');

/** Browsers have a dialog of their own for what must be answered. */
const mustAnswer = () => document.querySelector('dialog[open]') !== null;

/** Whether the box above all others is one of the app's scenes. A modal, which stands beside the app, closes itself. */
const isSceneOnTop = () => [...document.querySelectorAll('[role="dialog"]')].at(-1)?.closest('#root');

/** The browser's Back: one entry more than the page needs is kept in its history, so that a press can be caught. */
export const onHardwareBack: OnHardwareBack = (handler) => {
  const receive = () => {
    // A dialog takes the press and stays, as on a phone.
    if (mustAnswer() || handler()) keepEntry();
    else window.history.back();
  };
  if (!window.history.state?.caught) keepEntry();
  // On a keyboard, Escape puts a box away that stands above the app. Text fields keep their keys from whoever hears later.
  const escape = ({ key }: KeyboardEvent) => {
    if (key === 'Escape' && isSceneOnTop() && !mustAnswer()) handler();
  };
  window.addEventListener('popstate', receive);
  window.addEventListener('keydown', escape, true);
  return () => {
    window.removeEventListener('popstate', receive);
    window.removeEventListener('keydown', escape, true);
  };
};
