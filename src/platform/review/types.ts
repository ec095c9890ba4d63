/**
 * Lets the phone ask the customer what they think of the app, where that is wanted on phones of its kind. The phone
 * decides whether it does.
 */
export type AskForReview = (isWanted: { android: boolean; ios: boolean }) => Promise<void>;
