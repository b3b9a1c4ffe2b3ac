import { configureStore, type PayloadAction } from '@reduxjs/toolkit'
import { expect, test } from 'vitest'
import { formSlice } from './formSlice'

test('a form slice sets fields, runs its own cases and can be reset', () => {
  const form = formSlice(
    'jobForm',
    { title: '', tags: [] as string[] },
    { setTitle: 'title' },
    { addTag: (state, { payload }: PayloadAction<string>) => void state.tags.push(payload) },
  )
  const store = configureStore({ reducer: form.reducer })
  form.setters.setTitle('Baker', store.dispatch)
  form.setters.addTag('bread', store.dispatch)
  expect(store.getState()).toEqual({ title: 'Baker', tags: ['bread'] })
  form.resetData(store.dispatch)
  expect(store.getState()).toEqual({ title: '', tags: [] })
})
