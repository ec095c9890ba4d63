/** Who asks: the chain's contract with the gateway. */
export type Merchant = { initWithMerchantCode: string; terminal: string; password: string; jetId: string };

/** The expiry is the month's two digits, then the year's. */
export type GatewayCard = { initWithPan: string; expiryDate: string; cvv: string };

/** What stands for a card that the gateway keeps, or why it doesn't. */
export type GatewayAnswer =
  | { idUser: string; tokenUser: string }
  | { errorCodeKey: string | number; errorDescription?: string };

/** The payment gateway takes a card from the phone itself, so that the backend never has its number. */
export type CardGateway = { addCard: (merchant: Merchant, card: GatewayCard) => Promise<GatewayAnswer> };
