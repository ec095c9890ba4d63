/**
 * Asks the customer to rate the app in Apple's or Google's app store, if `isWanted` for this platform. The phone
 * decides whether the question appears. Does nothing in browsers.
 */
export type AskForReview = (isWanted: { android: boolean; ios: boolean }) => Promise<void>;
