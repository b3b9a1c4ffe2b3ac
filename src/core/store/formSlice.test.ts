import { configureStore } from '@reduxjs/toolkit'
import { expect, test } from 'vitest'
import { formSlice } from './formSlice'

test('a draft takes changes, is the same after one that changes nothing, and can be emptied', () => {
  const empty = { title: '', tags: [] as string[] }
  const { reducer, change, resetData } = formSlice('jobForm', empty)
  const store = configureStore({ reducer })
  store.dispatch(change({ title: 'Baker' }))
  const draft = store.getState()
  expect(draft).toEqual({ title: 'Baker', tags: [] })
  store.dispatch(change({ title: 'Baker' }))
  expect(store.getState()).toBe(draft)
  resetData(store.dispatch)
  expect(store.getState()).toEqual(empty)
})
