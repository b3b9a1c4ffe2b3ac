import { employmentTypeArray, rateTypeArray, shiftTypeArray, workTypeArray } from './options'

/** The choices that can be filtered by, in the order of their codes. A group is named after the field that holds it. */
const groups = [
  { field: 'worktype', options: workTypeArray },
  { field: 'employment_type', options: employmentTypeArray },
  { field: 'shift_type', options: shiftTypeArray },
  { field: 'rate', options: rateTypeArray },
] as const

/** Counts through all groups: "1" is the first work type, "5" the first employment type. */
const filters = groups
  .flatMap(({ field, options }) => options.map(({ label, value }) => ({ label, field, value })))
  .map((filter, place) => ({ ...filter, code: String(place + 1) }))

export const allJobs = '0'

export const filterDataArray = [
  { label: 'All', value: allJobs },
  ...filters.map(({ label, code }) => ({ label, value: code })),
]

/**
 * The chosen codes by the field that they narrow: `{ worktype: ['1', '3'] }` is "Remote" or "Hybrid". "All" and unknown
 * codes narrow nothing.
 */
export function narrowedFields(codes: readonly string[]) {
  const chosen = filters.filter(({ code }) => codes.includes(code))
  return groups.flatMap(({ field }) => {
    const values = chosen.filter((filter) => filter.field === field).map(({ value }) => value)
    return values.length ? [{ field, values }] : []
  })
}

/** The choice with one more, or one less. "All" is a choice like the others. */
export const toggleFilter = (codes: readonly string[], code: string) =>
  codes.includes(code) ? codes.filter((one) => one !== code) : [...codes, code]
