/** What one sending of a review may hold. */
export const reviewLimits = { characters: 1000, photos: 3 }
