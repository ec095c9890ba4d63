import type { OnHardwareBack } from './types';

const addHistoryEntry = () => window.history.pushState({ caught: true }, '');

const isAlertOpen = () => document.querySelector('dialog[open]') !== null;

/** Checks whether the top dialog is a light box. React Native's modals, outside of `#root`, close themselves. */
const isLightBoxOnTop = () => [...document.querySelectorAll('[role="dialog"]')].at(-1)?.closest('#root');

/** Handles the browser's Back. An extra entry in the browser's history makes it fire `popstate` instead of leaving. */
export const onHardwareBack: OnHardwareBack = (handler) => {
  const onPopState = () => {
    // An alert stays open, as on phones.
    if (isAlertOpen() || handler()) addHistoryEntry();
    else window.history.back();
  };
  if (!window.history.state?.caught) addHistoryEntry();
  // Escape closes a light box. Listens in the capture phase: text fields stop the event.
  const onKeyDown = ({ key }: KeyboardEvent) => {
    if (key === 'Escape' && isLightBoxOnTop() && !isAlertOpen()) handler();
  };
  window.addEventListener('popstate', onPopState);
  window.addEventListener('keydown', onKeyDown, true);
  return () => {
    window.removeEventListener('popstate', onPopState);
    window.removeEventListener('keydown', onKeyDown, true);
  };
};
