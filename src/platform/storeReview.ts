import { isAvailableAsync, requestReview } from 'expo-store-review'

/** The app store's own prompt for a review. */
export const storeReview = {
  isAvailable: () => isAvailableAsync().catch(() => false),
  /** Whether the prompt ran to its end. The stores don't tell whether a review was written. */
  ask: () =>
    requestReview().then(
      () => true,
      () => false,
    ),
}
