interface EventPlaces {
  /** The host has limited the places to `max_attendance`, which may be empty. */
  hasLimit: boolean
  max_attendance: string
  /** By all who are coming: those who have answered, and whomever they bring. */
  placesTaken: number
  /** Whether the person in question has places already, and how many more they bring. */
  going?: boolean
  guests: number
}

/** Why there is no room for somebody who wants to bring `guests`. Nobody needs room for the places that they have. */
export function capacityProblem(event: EventPlaces, guests: number): string | undefined {
  const { hasLimit, max_attendance, placesTaken, going } = event
  const more = 1 + guests - (going ? 1 + event.guests : 0)
  const most = parseInt(max_attendance, 10)
  const free = most - placesTaken
  if (!hasLimit || Number.isNaN(most) || more <= 0 || more <= free) return undefined
  return free <= 0 ? 'Event full and no empty spots available' : `Event almost full. Only ${free} spots available`
}
