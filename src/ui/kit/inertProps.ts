/** For what is there but not in view: neither the keyboard nor a screen reader comes to it. */
export const inertProps = { 'aria-hidden': true, inert: true };
