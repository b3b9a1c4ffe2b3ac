/** Whether a value counts as present: not null, "", 0, false or a list of nothing. */
export function NullUndefined<T>(value: T): value is NonNullable<T> {
  if (Array.isArray(value)) return value.join() !== ''
  return value !== null && value !== undefined && value !== '' && value !== 0 && value !== false
}

/** A field's text, or empty. Some fields say that they have no value with the word "null". */
export const givenText = (value: string | null | undefined) => (value === 'null' ? '' : String(value ?? ''))
