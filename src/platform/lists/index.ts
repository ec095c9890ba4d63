// Phones need no setup for lists.
export default undefined;
