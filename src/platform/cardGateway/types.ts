/** The chain's credentials for the payment gateway. */
export type Merchant = { initWithMerchantCode: string; terminal: string; password: string; jetId: string };

/** `expiryDate` is "MMYY". */
export type GatewayCard = { initWithPan: string; expiryDate: string; cvv: string };

/** Identifiers of the saved card, or the reason why it wasn't saved. */
export type GatewayResult =
  | { idUser: string; tokenUser: string }
  | { errorCodeKey: string | number; errorDescription?: string };

/** Sends card data directly to the payment gateway. */
export type CardGateway = { addCard: (merchant: Merchant, card: GatewayCard) => Promise<GatewayResult> };
