/**
 * Suggests to rate the app in the store, if that is wanted on this platform. The phone decides whether the question
 * appears.
 */
export type AskForReview = (isWanted: { android: boolean; ios: boolean }) => Promise<void>;
