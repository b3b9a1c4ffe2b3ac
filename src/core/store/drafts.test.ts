import { combineReducers, configureStore, type Reducer } from '@reduxjs/toolkit'
import { beforeEach, expect, test } from 'vitest'
import { asNews, asStart, draftsReducer, dropDrafts, hasChanged, keepDrafts, scopedStore, within } from './drafts'
import { formSlice } from './formSlice'
import type { AppState } from './state'

const { reducer, change } = formSlice('jobForm', { title: '', town: '' })
const user = (state = {}, { type, payload }: { type: string; payload?: string }) =>
  type === 'user' ? { userData: payload && { user_id: payload } } : state
const reduce = combineReducers({ jobForm: reducer, drafts: draftsReducer, user }) as unknown as Reducer<AppState>

const createStore = () => configureStore({ reducer: keepDrafts(reduce), middleware: (chain) => chain() })
let store: ReturnType<typeof createStore>
beforeEach(() => void (store = createStore()))

const flow = (id: string) => scopedStore(store, { jobForm: id })
const titleIn = (id: string) => (flow(id).getState().jobForm as { title?: string }).title

test('two flows of a kind have drafts of their own, in thunks too, and each goes alone', async () => {
  const [baker, clerk] = [flow('1'), flow('2')]
  baker.dispatch(change({ title: 'Baker' }))
  await clerk.dispatch((async (dispatch: typeof clerk.dispatch, getState: typeof clerk.getState) => {
    expect(getState().jobForm).toMatchObject({ title: '' })
    dispatch(change({ title: 'Clerk' }))
    expect(getState().jobForm).toMatchObject({ title: 'Clerk' })
  }) as never)
  expect([titleIn('1'), titleIn('2'), store.getState().jobForm]).toEqual(['Baker', 'Clerk', { title: '', town: '' }])

  store.dispatch(dropDrafts(['1']))
  expect([titleIn('1'), titleIn('2')]).toEqual(['', 'Clerk'])
})

test('what a form fills in by itself is no change, and neither is what was typed and taken back', () => {
  const job = flow('1')
  const isChanged = () => hasChanged(store.getState(), '1')
  job.dispatch(asStart(change({ title: 'Baker' })))
  expect(isChanged()).toBe(false)
  job.dispatch(change({ title: 'Clerk' }))
  job.dispatch(asStart(change({ town: 'Maplewood' })))
  expect(isChanged()).toBe(true)
  // As with a list that is read, completed and written back.
  job.dispatch(asStart(change({ title: 'Clerk' })))
  expect(isChanged()).toBe(true)
  job.dispatch(change({ title: 'Baker' }))
  expect(isChanged()).toBe(false)
})

test('an edit leaves alone what was changed elsewhere, and puts back what it may have stored without an answer', () => {
  const job = flow('1')
  const arrives = (title: string, town: string, together?: string[][]) => {
    job.dispatch(asNews(change({ title, town }), { together }))
    return job.getState().jobForm
  }
  job.dispatch(asStart(change({ title: 'Baker', town: 'Maplewood' })))
  job.dispatch(change({ title: 'Clerk' }))
  expect(arrives('Baker', 'Summit')).toEqual({ title: 'Clerk', town: 'Summit' })
  expect(arrives('Clerk', 'Newark', [['title', 'town']])).toEqual({ title: 'Clerk', town: 'Newark' })
  job.dispatch(change({ title: 'Baker' }))
  expect(arrives('Clerk', 'Chatham')).toEqual({ title: 'Baker', town: 'Chatham' })
  expect(arrives('Clerk', 'Union', [['title', 'town']])).toEqual({ title: 'Baker', town: 'Chatham' })
})

test('of what a field holds, an edit leaves alone what was changed elsewhere, if each part is changed for itself', () => {
  const page = flow('1')
  const links = (site: string, shop: string) => change({ links: { site, shop } } as object)
  const arrives = (site: string, shop: string) => {
    page.dispatch(asNews(links(site, shop), { apart: ['links'] }))
    return page.getState().jobForm
  }
  page.dispatch(asStart(links('a', 'b')))
  page.dispatch(links('mine', 'b'))
  expect(arrives('a', 'theirs')).toMatchObject({ links: { site: 'mine', shop: 'theirs' } })
  page.dispatch(links('a', 'theirs'))
  expect(arrives('mine', 'newest')).toMatchObject({ links: { site: 'a', shop: 'newest' } })
})

interface Guest {
  id: string
  brings?: string
}
const [ana, bo, cy] = [{ id: 'Ana' }, { id: 'Bo' }, { id: 'Cy' }]

test.each<[what: string, mine: Guest[], theirs: Guest[], both: Guest[]]>([
  ['added here and there', [ana, bo, cy], [ana, bo, { id: 'Dee' }], [ana, bo, cy, { id: 'Dee' }]],
  ['taken out here and there', [ana], [bo], []],
  ['changed here, taken out there', [ana, { id: 'Bo', brings: 'soup' }], [ana], [ana, { id: 'Bo', brings: 'soup' }]],
  ['changed there alone', [bo, ana], [ana, { id: 'Bo', brings: 'soup' }], [{ id: 'Bo', brings: 'soup' }, ana]],
  ['added on both', [ana, bo, cy], [cy, ana, bo], [ana, bo, cy]],
])('an entry of a list that is %s', (_, mine, theirs, both) => {
  const guests = (list: Guest[]) => change({ guests: list } as object)
  const party = flow('1')
  const arrives = (list: Guest[]) => {
    party.dispatch(asNews(guests(list), { lists: { guests: 'id' } }))
    return party.getState().jobForm
  }
  party.dispatch(asStart(guests([ana, bo])))
  party.dispatch(guests(mine))
  expect(arrives(theirs)).toEqual(expect.objectContaining({ guests: both }))
  // Whether the answer to it was lost or the request, the next try says the same.
  expect(arrives(theirs)).toEqual(expect.objectContaining({ guests: both }))
  expect(arrives(both)).toEqual(expect.objectContaining({ guests: both }))
})

test('another flow can be filled ahead from within one', async () => {
  await flow('1').dispatch(
    within({ jobForm: '2' }, async (dispatch) => void dispatch(change({ title: 'Clerk' }))) as never,
  )
  expect([titleIn('1'), titleIn('2')]).toEqual(['', 'Clerk'])
})

test('a draft is its owner’s alone, wherever the next person logs in', () => {
  const job = flow('1')
  const logIn = (payload?: string) => job.dispatch({ type: 'user', payload })
  logIn('amara')
  job.dispatch(change({ title: 'Baker' }))
  logIn()
  logIn('theo')
  expect(titleIn('1')).toBe('')
  logIn('amara')
  expect(titleIn('1')).toBe('Baker')
})

test('a draft that is dropped from within its own flow is gone', () => {
  const job = flow('1')
  job.dispatch(change({ title: 'Baker' }))
  job.dispatch(dropDrafts(['1']))
  expect(titleIn('1')).toBe('')
})
