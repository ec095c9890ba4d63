/** Asks for permission to track the customer across apps. Returns "granted" on platforms without this permission. */
export type RequestTrackingPermission = () => Promise<string>;
