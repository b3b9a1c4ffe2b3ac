import { expect, test } from 'vitest'
import { firstFailing } from '@/toolkit/rules/firstFailing'
import { cardRules, type NewCard } from './cardRules'

const entry = { createPaymentMethod: async () => ({}) }

test.each<[Partial<NewCard>, string | undefined]>([
  [{}, undefined],
  [{ entry: null, name: '' }, 'Invalid Card.'],
  [{ entry: { ...entry, wrongPart: 'cvc' } }, 'Invalid Card.'],
  [{ name: '', zip: '' }, 'Name cannot be empty.'],
  [{ name: 'Zoë' }, 'Only alphabets are allowed.'],
  [{ zip: '' }, 'Zipcode cannot be empty.'],
  [{ zip: '0704' }, 'Invalid zipcode.'],
  [{ zip: '0704a' }, 'Invalid zipcode.'],
])('%j: %s', (changes, message) => {
  expect(firstFailing(cardRules({ name: ' Mary Ann ', entry, zip: '07040', ...changes }))).toBe(message)
})
