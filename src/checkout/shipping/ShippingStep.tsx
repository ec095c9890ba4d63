export const ShippingStep = () => null;
