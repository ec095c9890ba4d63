/** Placeholder for a side of the standard bar that has no button. */
export const renderEmptyButton = () => null;
