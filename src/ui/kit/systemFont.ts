/** Font family for elements that React Native doesn't render. Only browsers have some. */
export const systemFont = "-apple-system, BlinkMacSystemFont, 'Segoe UI', Roboto, Helvetica, Arial, sans-serif";
