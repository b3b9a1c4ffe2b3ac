import type { Choice } from '@/toolkit/ui/choices/choice'

/** A list without entries says so in a row of its own, whose value matches nothing. */
export const orNoItem = (items: Choice<string>[]) => (items.length ? items : [{ label: 'NO Item', value: '' }])
