/** Of a listing, or of one of its combinations. */
export const largestQuantity = 10

/** For each of a listing's two kinds of variant. */
export const mostValues = 7

/** Combinations. */
export const mostRows = 20
