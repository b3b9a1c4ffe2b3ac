/** Whether a value counts as present: not null, "", 0, false or a list of nothing. */
export function isGiven<T>(value: T): value is NonNullable<T> {
  if (Array.isArray(value)) return value.join() !== ''
  return value !== null && value !== undefined && value !== '' && value !== 0 && value !== false
}

/** Whether a flag of the server's is set. Some arrive as numbers. */
export const isOn = (flag: string | number | null | undefined) => String(flag) === '1'

/** What `read` makes of a field, or undefined where a row doesn't tell it: that changes nothing of it elsewhere. */
export const told = <Sent, Value>(sent: Sent | undefined, read: (sent: Sent) => Value) =>
  sent === undefined ? undefined : read(sent)

/** A flag as the server's records and forms have it. */
export const flagOf = (isSet: unknown) => (isSet ? '1' : '0')

/** A field's text, or empty. Some fields say that they have no value with the word "null". */
export const givenText = (value: string | null | undefined) => (value === 'null' ? '' : String(value ?? ''))

/** The same for several fields of a record. */
export const givenTexts = <Name extends string>(record: { [Field in Name]?: string | null }, names: readonly Name[]) =>
  Object.fromEntries(names.map((name) => [name, givenText(record[name])])) as Record<Name, string>
