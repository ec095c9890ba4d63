/** Stands where the standard bar shows no button. */
export const renderEmptyButton = () => null;
