/** Font family for HTML that React Native doesn't render, such as `<select>` or a page in a web view. */
export const systemFont = "-apple-system, BlinkMacSystemFont, 'Segoe UI', Roboto, Helvetica, Arial, sans-serif";
