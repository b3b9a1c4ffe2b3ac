type Nothing = Record<string, never>

/** The value of a JSON text that a record holds in one of its fields; an empty record when it holds none. */
export function parseJSONSafely<T>(text: unknown): T | Nothing | null {
  if (typeof text !== 'string') return {}
  try {
    return JSON.parse(text) as T
  } catch {
    return {}
  }
}

/** The same for a field that holds a list, as a text or as such: anything else is an empty one. */
export function parseJSONList<Row>(field: unknown): Row[] {
  const value = Array.isArray(field) ? (field as Row[]) : parseJSONSafely<Row[]>(field)
  return Array.isArray(value) ? value : []
}

/** The values of a list or of a record of numbered members, in order. */
export function parseObjectToArray<Value>(
  value: readonly Value[] | Readonly<Record<string, Value>> | null | undefined,
): Value[] {
  return typeof value === 'object' && value !== null ? Object.values(value) : []
}
