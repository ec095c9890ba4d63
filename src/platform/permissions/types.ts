export type PermissionName = 'camera' | 'location' | 'notifications';
export type PermissionAnswer = 'granted' | 'denied' | 'never_ask_again';

/** Asks the person, where the platform wants them asked. */
export type RequestPermission = (name: PermissionName) => Promise<PermissionAnswer>;
