import { expect, test } from 'vitest'
import { toFormData, toQuery } from './fields'

test('a form and an address repeat the name of a list, send null empty and leave undefined out', async () => {
  const fields = { 'tag[]': ['a&b', 7], 'none[]': [], note: null, page: undefined, local: false }
  const sent = [
    ['tag[]', 'a&b'],
    ['tag[]', '7'],
    ['note', ''],
    ['local', 'false'],
  ]
  expect([...((await toFormData(fields)) as unknown as Iterable<unknown>)]).toEqual(sent)
  expect([...new URLSearchParams(toQuery(fields))]).toEqual(sent)
})
