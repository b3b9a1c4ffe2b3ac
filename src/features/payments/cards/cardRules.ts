import type { CardEntry } from '@/platform/payments/types'
import type { FieldRule } from '@/toolkit/rules/firstFailing'
import { validateNameReturnTOF } from '@/toolkit/rules/validators'

export interface NewCard {
  name: string
  /** Null until something is typed. */
  entry: CardEntry | null
  zip: string
}

export const cardRules = ({ name, entry, zip }: NewCard): FieldRule<keyof NewCard>[] => [
  [entry !== null && !entry.wrongPart, 'Invalid Card.', 'entry'],
  [name !== '', 'Name cannot be empty.', 'name'],
  [validateNameReturnTOF(name), 'Only alphabets are allowed.', 'name'],
  [zip !== '', 'Zipcode cannot be empty.', 'zip'],
  [/^\d{5}$/.test(zip), 'Invalid zipcode.', 'zip'],
]
