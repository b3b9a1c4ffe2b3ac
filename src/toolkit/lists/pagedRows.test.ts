import { expect, test } from 'vitest'
import type { Outcome } from '@/core/api/answer'
import { noRows, receivePage, type PagedRows } from './pagedRows'

interface Thing {
  id: string
}

const things = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, i) => ({ id: `${from + i}` }))
const answer = (data: Thing[] | null, more: Partial<Outcome<Thing[]>> = {}): Outcome<Thing[]> => ({
  ok: true,
  sent: true,
  data,
  message: '',
  advData: [],
  suggestionData: [],
  ...more,
})
const receive = (before: PagedRows<Thing>, page: number, outcome: Outcome<Thing[]>) =>
  receivePage(before, { page, outcome, read: (row) => row, idOf: ({ id }) => id, pageSize: 4, mode: 'list' })

test('pages are appended without duplicates, and a short page ends the list', () => {
  const ads = [{ ad: [{ image: 'a.png' }], mobile_index_no: [1] }]
  const one = receive(noRows, 1, answer(things(1, 4), { advData: ads }))
  expect(one).toMatchObject({ pages: 1, ended: false })
  expect(one.rows).toHaveLength(5)

  const two = receive(one, 2, answer(things(4, 6)))
  expect(two).toMatchObject({ pages: 2, ended: true })
  expect([...two.ids]).toEqual(['1', '2', '3', '4', '5', '6'])

  expect(receive(two, 1, answer(things(9, 9))).rows).toEqual([{ id: '9' }])
})

test('a failed request keeps the rows and can be repeated, a refusal with an empty list empties the list', () => {
  const shown = receive(noRows, 1, answer(things(1, 4)))
  const lost = receive(shown, 2, answer(null, { ok: false, sent: false }))
  expect(lost).toEqual({ ...shown, problem: 'offline' })
  expect(receive(lost, 2, answer(null, { ok: false })).problem).toBe('failed')
  expect(receive(lost, 2, answer(things(5, 5)))).toMatchObject({ problem: null, ended: true, pages: 2 })
  expect(receive(shown, 1, answer([], { ok: false, message: 'Product list Not Found' }))).toMatchObject({
    rows: [],
    ended: true,
    problem: null,
  })
})
