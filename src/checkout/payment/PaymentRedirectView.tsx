export const PaymentRedirectView = () => null;
