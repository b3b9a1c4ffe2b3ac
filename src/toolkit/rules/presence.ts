/** Whether a value counts as present: not null, "", 0, false or a list of nothing. */
export function NullUndefined<T>(value: T): value is NonNullable<T> {
  if (Array.isArray(value)) return value.join() !== ''
  return value !== null && value !== undefined && value !== '' && value !== 0 && value !== false
}

/** Whether an answer brought anything at all; an empty list is something. */
export function NullUndefinedForApiData<T>(value: T): value is NonNullable<T> {
  return value !== null && value !== undefined
}

/** The same for what was read from a JSON text, where a missing or broken text reads as an empty record. */
export function ParseNullUndefined<T>(value: T): value is NonNullable<T> {
  return NullUndefined(value) && (typeof value !== 'object' || Object.keys(value).length > 0)
}
