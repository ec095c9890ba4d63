import type { OnHardwareBack } from './types';

const keepEntry = () => window.history.pushState({ caught: true }, '');

/** The browser's Back: one entry more than the page needs is kept in its history, so that a press can be caught. */
export const onHardwareBack: OnHardwareBack = (handler) => {
  const receive = () => {
    // A dialog takes the press and stays, as on a phone.
    if (document.querySelector('dialog[open]') || handler()) keepEntry();
    else window.history.back();
  };
  if (!window.history.state?.caught) keepEntry();
  window.addEventListener('popstate', receive);
  return () => window.removeEventListener('popstate', receive);
};
