import { expect, test } from 'vitest'
import { addressText } from './addressText'

test.each<[Parameters<typeof addressText>, string]>([
  [[['12 Oak St', ' ', 'Maplewood', 'NJ'], '07040'], '12 Oak St, Maplewood, NJ - 07040'],
  [[['12 Oak St, Maplewood, NJ 07040, USA'], '07040'], '12 Oak St, Maplewood, NJ 07040, USA'],
  [[[null, undefined], '07040'], '07040'],
  [[['Maplewood', 'NJ']], 'Maplewood, NJ'],
])('%j is written as %s', (parts, text) => expect(addressText(...parts)).toBe(text))
