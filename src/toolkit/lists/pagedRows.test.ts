import { expect, test, vi } from 'vitest'
import { toOutcome, unanswered, type Outcome } from '@/core/api/answer'
import type { Reason } from '../screens/loader'
import { loadPages, type PagedRows } from './pagedRows'

interface Thing {
  id: string
}

const things = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, i) => ({ id: `${from + i}` }))
const page = (data: unknown, more = {}) => toOutcome({ status: true, data: data as Thing[], ...more })

/** Loads from a server that has these pages. */
async function load(
  reason: Reason,
  before: PagedRows<Thing> | null,
  pages: Record<number, Outcome<Thing[]>>,
  removed: string[] = [],
) {
  const ask = vi.fn(async (number: number) => pages[number] ?? unanswered('network'))
  const read = (row: Thing) => (row.id.trim() ? row : null)
  const known = { idOf: ({ id }: Thing) => id, isRemoved: (id: string) => removed.includes(id) }
  const { data } = await loadPages({ loadPage: ask, read, ...known }, reason, before, () => {})
  return { list: data, asked: ask.mock.calls.flat() }
}

const advData = [{ ad: [{ image: 'a.png' }], mobile_index_no: [1] }]

test('pages are appended without duplicates, and a short one need not be the last', async () => {
  const pages = { 1: page(things(1, 4), { advData }), 2: page(things(4, 6)) }
  const { list: one } = await load('update', null, pages)
  expect(one).toMatchObject({ pages: 1, ended: false })
  expect(one?.rows).toHaveLength(5)

  const { list: two } = await load('more', one, pages)
  expect(two).toMatchObject({ pages: 2, ended: false })
  expect(two?.ids).toEqual(new Set('123456'))
})

test('the row that a removal moves up into a page that is already shown is not skipped', async () => {
  const shown = { rows: things(1, 4), ids: new Set('1234'), pages: 1, ended: false }
  const pages = { 1: page(things(2, 5), { advData }), 2: page(things(6, 9)), 3: page([]) }
  const { list } = await load('more', shown, pages, ['1'])
  expect(list).toMatchObject({ rows: things(2, 9), pages: 2, ended: false })
  expect(await load('more', list, pages, ['1'])).toMatchObject({ asked: [3] })
})

test('nor are those that more removals than a page holds have moved up', async () => {
  const shown = { rows: things(1, 8), ids: new Set('12345678'), pages: 2, ended: false }
  const pages = { 1: page(things(6, 9)), 2: page(things(10, 13), { advData }), 3: page(things(14, 17)) }
  const { list } = await load('more', shown, pages, [...'12345'])
  expect(list).toMatchObject({ rows: things(6, 17), pages: 3 })
})

test('a reload starts again at the first page, and an update brings all pages or none', async () => {
  const shown = { rows: things(1, 8), ids: new Set('12345678'), pages: 2, ended: false }
  const pages = { 1: page(things(0, 3)), 2: page(things(4, 7)) }
  expect(await load('reload', shown, pages)).toMatchObject({ asked: [1], list: { rows: things(0, 3), pages: 1 } })
  expect(await load('update', shown, pages)).toMatchObject({ asked: [1, 2], list: { rows: things(0, 7), pages: 2 } })
  expect(await load('update', shown, { 1: pages[1] })).toMatchObject({ list: null })
})

test.each([
  [
    'a refusal that found nothing',
    page(null, { status: false, message: 'No Data Found', advData }),
    { rows: [], ended: true },
  ],
  ['rows under numbered keys', page({ 0: { id: '1' } }), { rows: things(1, 1), ended: false }],
  ['broken rows', page([null, 'x', {}, { id: '1' }]), { rows: things(1, 1), ended: false }],
])('a page with %s', async (_, first, list) => {
  vi.spyOn(console, 'error').mockImplementationOnce(() => {})
  expect((await load('update', null, { 1: first })).list).toMatchObject(list)
})

test('any other refusal of the first page is a failure, even with an empty list', async () => {
  expect((await load('update', null, { 1: page([], { status: false, message: 'Closed.' }) })).list).toBeNull()
})

test.each([
  ['is empty', page([])],
  ['brings what is there already', page(things(1, 3))],
  ['is refused as nobody would tell', page(null, { status: false, message: 'No Data Found' })],
  ['is refused in words', page([], { status: false, message: 'That was all.' })],
])('a list ends with the page that %s, and stays as it is when it loads again', async (_, last) => {
  const pages = { 1: page(things(1, 3)), 2: last }
  const { list } = await load('more', (await load('update', null, pages)).list, pages)
  const whole = { asked: [1, 2], list: { rows: things(1, 3), ended: true } }
  expect(list).toMatchObject(whole.list)
  expect(await load('update', list, pages)).toMatchObject(whole)
  expect(await load('reload', list, pages)).toMatchObject(whole)
})

test('a page whose answer is lost ends nothing', async () => {
  const { list } = await load('update', null, { 1: page(things(1, 3)) })
  expect(await load('more', list, {})).toEqual({ asked: [2], list: null })
})
