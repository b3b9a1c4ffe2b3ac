/** What a job's form lets people choose, with the codes of the server. Its lists are filtered by the same choices. */

export const shiftTypeArray = [
  { label: 'Night Shift', value: '1' },
  { label: 'Day Shift', value: '2' },
  { label: 'Swing Shift', value: '3' },
  { label: 'Flexible', value: '4' },
]

/** Those that decide whether a job has a place. */
export const workPlace = { remote: '1', onSite: '2', hybrid: '3' } as const

export const workTypeArray = [
  { label: 'Remote', value: workPlace.remote },
  { label: 'Onsite', value: workPlace.onSite },
  { label: 'Hybrid', value: workPlace.hybrid },
  { label: 'Optional', value: '4' },
]

export const employmentTypeArray = [
  { label: 'Full-time', value: '1' },
  { label: 'Part-time', value: '2' },
  { label: 'Gig', value: '3' },
]

export const rateTypeArray = [
  { label: 'Hourly', value: '1' },
  { label: 'Monthly', value: '2' },
  { label: 'Weekly', value: '3' },
  { label: 'Yearly', value: '4' },
]

/** The label of a code; "" for none. */
export const labelOf = (options: readonly { label: string; value: string }[], code: string) =>
  options.find(({ value }) => value === code)?.label ?? ''
