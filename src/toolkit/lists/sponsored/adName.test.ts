import { expect, test } from 'vitest'
import { adName } from './adName'

test.each([
  [{ title: 'Warm bread', buttonLink: 'https://bakes.example' }, 'Ad: Warm bread'],
  [{ buttonLink: 'https://www.bakes.example/order?from=ad' }, 'Ad: bakes.example'],
  [{ title: '', buttonLink: 'bakes.example' }, 'Ad: bakes.example'],
  [{}, 'Ad'],
])('%j is called "%s"', (ad, name) => expect(adName(ad)).toBe(name))
