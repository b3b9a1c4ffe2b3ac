import { configureStore } from '@reduxjs/toolkit'
import { expect, test } from 'vitest'
import { formSlice } from './formSlice'

test('a draft takes changes, and is the same after one that changes nothing', () => {
  const { reducer, change } = formSlice('jobForm', { title: '', tags: [] as string[] })
  const store = configureStore({ reducer })
  store.dispatch(change({ title: 'Baker' }))
  const draft = store.getState()
  expect(draft).toEqual({ title: 'Baker', tags: [] })
  store.dispatch(change({ title: 'Baker' }))
  expect(store.getState()).toBe(draft)
})
