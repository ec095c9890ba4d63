/** How long a marker or the camera takes to its next place, in milliseconds: whole seconds, for the iPhone. */
export const GLIDE = 1000;
