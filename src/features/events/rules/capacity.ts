interface EventPlaces {
  /** The host has limited the places to `max_attendance`, which may be empty. */
  hasLimit: boolean
  max_attendance: string
  /** By the people who are going, and their guests. */
  placesTaken: number
}

/** Endless without a limit, and below zero if more have come than there is room for. */
function freePlaces({ hasLimit, max_attendance, placesTaken }: EventPlaces): number {
  const most = parseInt(max_attendance, 10)
  return hasLimit && !Number.isNaN(most) ? most - placesTaken : Infinity
}

/** Why there is no room for somebody who brings `guests`, and has brought `before` so far. Undefined if there is. */
export function capacityProblem(event: EventPlaces, guests: number, before = guests): string | undefined {
  const free = freePlaces(event) + Math.max(0, before - guests)
  if (free <= 0) return 'Event full and no empty spots available'
  // Whoever comes alone needs no more than the one place that is left.
  return Math.abs(guests - before) > free ? `Event almost full. Only ${free} spots available` : undefined
}
