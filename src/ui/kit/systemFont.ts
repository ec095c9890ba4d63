/** The typeface of the app's texts in browsers, for what isn't drawn by React Native there. */
export const systemFont = "-apple-system, BlinkMacSystemFont, 'Segoe UI', Roboto, Helvetica, Arial, sans-serif";
