import { expect, test } from 'vitest'
import { starKinds } from './starKinds'

test.each([
  [0, '.....'],
  [0.5, 'h....'],
  [1, 'f....'],
  [3.2, 'fffh.'],
  [4.99, 'ffffh'],
  [5, 'fffff'],
  [7, 'fffff'],
  [-1, '.....'],
  [NaN, '.....'],
])('a rating of %d', (rating, drawn) => {
  expect(
    starKinds(rating)
      .map((kind) => (kind === 'empty' ? '.' : kind[0]))
      .join(''),
  ).toBe(drawn)
})
