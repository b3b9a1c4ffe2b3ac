import { expect, test } from 'vitest'
import { holdsWebAddress } from './holdsWebAddress'

test.each([
  ['https://oak-road.example/menu', true],
  ['HTTP://www.Example.com', true],
  ['our menu: www.example.com, from five', true],
  ['https://a.bc', true],
  ['https://-x.example', false],
  ['https://wwwexample.com', false],
  ['example.com', false],
  ['www.example', false],
  ['https://example.c', false],
  ['abc', false],
  ['', false],
  [null, false],
])('%s', (text, expected) => expect(holdsWebAddress(text)).toBe(expected))
