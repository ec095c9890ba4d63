/** "granted" where the platform knows no such permission. */
export type RequestTracking = () => Promise<string>;
