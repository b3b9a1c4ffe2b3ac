import { expect, test } from 'vitest'
import { formatCard, wrongPartOf, type TypedCard } from './typedCard'

const card: TypedCard = { number: '4242 4242 4242 4242', expiry: '04/26', cvc: '123' }

test.each<[Partial<TypedCard>, Partial<TypedCard>]>([
  [{ number: '4242-42424' }, { number: '4242 4242 4' }],
  [{ number: '9'.repeat(20) }, { number: '9999 9999 9999 9999' }],
  [
    { number: '3782822463100051', cvc: '12345' },
    { number: '3782 822463 10005', cvc: '1234' },
  ],
  [{ cvc: '1x234' }, { cvc: '123' }],
  [{ expiry: '4' }, { expiry: '04' }],
  [{ expiry: '1' }, { expiry: '1' }],
  [{ expiry: '1/' }, { expiry: '01' }],
  [{ expiry: '04/' }, { expiry: '04' }],
  [{ expiry: '04267' }, { expiry: '04/26' }],
  [{ expiry: '04/2028' }, { expiry: '04/28' }],
])('%j is shown as %j', (typed, shown) => {
  expect(formatCard({ ...card, ...typed })).toEqual({ ...card, ...shown })
})

test.each<[Partial<TypedCard>, string | undefined]>([
  [{}, undefined],
  [{ number: '3622 720627 1667' }, undefined],
  [{ number: '4242 4242 4242 4241' }, 'number'],
  [{ number: '4242 4242 4242' }, 'number'],
  [{ expiry: '03/26' }, 'expiry'],
  [{ expiry: '13/30' }, 'expiry'],
  [{ expiry: '04/3' }, 'expiry'],
  [{ number: '3782 822463 10005' }, 'cvc'],
])('on the last day of April 2026, %j has the wrong part %s', (typed, part) => {
  expect(wrongPartOf({ ...card, ...typed }, new Date(2026, 3, 30, 23))).toBe(part)
})
