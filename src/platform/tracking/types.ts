/** Returns "granted" if the platform has no such permission. */
export type RequestTrackingPermission = () => Promise<string>;
