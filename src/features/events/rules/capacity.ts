interface EventPlaces {
  /** Empty if there is no limit. */
  max_attendance: string
  /** All who take a place: the people who are going, and their guests. */
  total_going_user: string
  /** `rsvps_max_capacity` is "0" if the host has switched the limit off; its number stays. */
  event_user_setting?: { rsvps_max_capacity: string } | null
}

/** Endless without a limit, and below zero if more have come than there is room for. */
function freePlaces({ max_attendance, total_going_user, event_user_setting }: EventPlaces): number {
  const most = parseInt(max_attendance, 10)
  const isLimited = event_user_setting?.rsvps_max_capacity !== '0' && !Number.isNaN(most)
  return isLimited ? most - (parseInt(total_going_user, 10) || 0) : Infinity
}

/** Why there is no room for somebody who brings `guests`, and has brought `before` so far. Undefined if there is. */
export function capacityProblem(event: EventPlaces, guests: number, before = guests): string | undefined {
  const free = freePlaces(event) + Math.max(0, before - guests)
  if (free <= 0) return 'Event full and no empty spots available'
  // Whoever comes alone needs no more than the one place that is left.
  return Math.abs(guests - before) > free ? `Event almost full. Only ${free} spots available` : undefined
}
