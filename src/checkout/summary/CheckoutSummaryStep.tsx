export const CheckoutSummaryStep = () => null;
