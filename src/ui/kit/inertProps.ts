/**
 * Props for content that is out of view or behind a light box. They hide it from screen readers and, in browsers, from
 * the keyboard.
 */
export const inertProps = { 'aria-hidden': true, inert: true };
