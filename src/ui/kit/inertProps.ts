/**
 * Props for content that is out of view or behind a light box: neither the keyboard nor screen readers can reach it.
 */
export const inertProps = { 'aria-hidden': true, inert: true };
