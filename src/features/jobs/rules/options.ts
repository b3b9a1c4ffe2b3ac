/** What a job's form lets people choose, with the codes of the server. Its lists are filtered by the same choices. */

export const shiftTypeArray = [
  { label: 'Night Shift', value: '1' },
  { label: 'Day Shift', value: '2' },
  { label: 'Swing Shift', value: '3' },
  { label: 'Flexible', value: '4' },
]

export const workTypeArray = [
  { label: 'Remote', value: '1' },
  { label: 'Onsite', value: '2' },
  { label: 'Hybrid', value: '3' },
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
