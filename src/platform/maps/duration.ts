/** Duration of the movements of markers and camera, in milliseconds. iPhones need whole seconds. */
export const MOVE_DURATION = 1000;
