/** Whether a value counts as present: not null, "", 0, false or a list of nothing. */
export function NullUndefined<T>(value: T): value is NonNullable<T> {
  if (Array.isArray(value)) return value.join() !== ''
  return value !== null && value !== undefined && value !== '' && value !== 0 && value !== false
}

/** The same for what was read from a JSON text, where a missing or broken text reads as an empty record. */
export function ParseNullUndefined<T>(value: T): value is NonNullable<T> {
  return NullUndefined(value) && (typeof value !== 'object' || Object.keys(value).length > 0)
}

/** A field's text, or empty. Some fields say that they have no value with the word "null". */
export const givenText = (value: string | null | undefined) => (value === 'null' ? '' : String(value ?? ''))
