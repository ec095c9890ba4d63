export const CheckoutResult = () => null;
