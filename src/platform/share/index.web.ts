import type { ShareText } from './types';

export const share: ShareText = async ({ title, message }) => {
  try {
    await navigator.share({ title, text: message });
  } catch (error) {
    // The customer has closed the sheet, or the browser has none.
    console.log('Nothing was shared', error);
  }
};
