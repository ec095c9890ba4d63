/** Props for content outside the visible area: neither the keyboard nor screen readers can reach it. */
export const inertProps = { 'aria-hidden': true, inert: true };
