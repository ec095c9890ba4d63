import type { OnHardwareBack } from './types';

const keepEntry = () => window.history.pushState({ caught: true }, '');

/** Returns true while an alert is open. */
const mustAnswer = () => document.querySelector('dialog[open]') !== null;

/** Returns true if the top dialog is a light box. React Native's modals, outside of `#root`, close themselves. */
const isSceneOnTop = () => [...document.querySelectorAll('[role="dialog"]')].at(-1)?.closest('#root');

/** Handles the browser's Back. An extra entry in the browser's history makes it fire `popstate` instead of leaving. */
export const onHardwareBack: OnHardwareBack = (handler) => {
  const receive = () => {
    // An alert stays open, as on phones.
    if (mustAnswer() || handler()) keepEntry();
    else window.history.back();
  };
  if (!window.history.state?.caught) keepEntry();
  // Escape closes a light box. Listens in the capture phase: text fields stop the event.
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
