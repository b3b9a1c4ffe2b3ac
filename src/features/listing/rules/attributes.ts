import type { CategoryAttribute } from '@/features/marketplace/types'
import { parseJSONList } from '@/toolkit/rules/json'
import type { AttributeEntry } from '../types'

/** Attributes of any other type are not asked for. */
export const isAskedFor = ({ type }: CategoryAttribute) => type === 'dropdown' || type === 'range'

export const optionsOf = ({ value }: CategoryAttribute) => parseJSONList<{ value_id: string; value: string }>(value)

/** The two ends of a range, which is written "10;250". */
export function endsOf(range: string): [low: number, high: number] {
  const [low = 0, high = low] = range.split(';').map(Number)
  return [low, high]
}

export const entryFor = (entries: readonly AttributeEntry[], { filter_id }: Pick<AttributeEntry, 'filter_id'>) =>
  entries.find((entry) => String(entry.filter_id) === String(filter_id))

/** A dropdown starts unchosen, and a range whole. */
const firstEntry = ({ filter_id, type, value }: CategoryAttribute): AttributeEntry =>
  type === 'range' ? { filter_id, value_id: '', value } : { filter_id, value_id: null, value: null }

/** The entries for a category that was just chosen, with those of `kept` that it asks for too. */
export const attributeEntries = (attributes: readonly CategoryAttribute[], kept: readonly AttributeEntry[]) =>
  attributes.filter(isAskedFor).map((attribute) => entryFor(kept, attribute) ?? firstEntry(attribute))

/** Whether its value has yet to be chosen. */
export function isMissing(attribute: CategoryAttribute, entries: readonly AttributeEntry[]) {
  const entry = entryFor(entries, attribute)
  return isAskedFor(attribute) && !!entry && !entry.value
}

/** An edited listing may be older than one of its category's attributes, and then gains the entry. */
export function withEntry(entries: readonly AttributeEntry[], entry: AttributeEntry) {
  const replaced = entryFor(entries, entry)
  return replaced ? entries.map((other) => (other === replaced ? entry : other)) : [...entries, entry]
}
