import type { ShareText } from './types';

export const share: ShareText = async ({ title, message }) => {
  try {
    await navigator.share({ title, text: message });
  } catch (error) {
    // The customer has closed the dialog, or the browser can't share.
    console.log('The text was not shared', error);
  }
};
