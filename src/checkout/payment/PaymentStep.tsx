export const PaymentStep = () => null;
