/** More vouchers of an option can't be ordered at once: a business may allow more than a list can hold. */
export const mostAtOnce = 100

/** What a buyer chooses from: "1" to what one person may buy. */
export const quantitiesUpTo = (limit: string) =>
  Array.from({ length: Math.min(Number(limit) || 0, mostAtOnce) }, (_, place) => String(place + 1))
