import { expect, test } from 'vitest'
import { endSession } from '@/core/session/session'
import { startApp } from '@/testing/startApp'
import { BackgroundUploadActions, backgroundUploadReducer } from './backgroundUpload'
import type { UploadRecord } from './types'

const { addVideoUploadData, updateUploadPercentage, uploadAccepted, uploadFailed, retryUploads } =
  BackgroundUploadActions

const record = (post_id: string): UploadRecord => ({ post_id, post_type: '1' })

const after = (...actions: Parameters<typeof backgroundUploadReducer>[1][]) => {
  const state = actions.reduce(backgroundUploadReducer, undefined)
  const ids = (records: UploadRecord[] = []) => records.map(({ post_id }) => post_id).join()
  const { apiUploadData, isUploading, waiting, failed } = state ?? {}
  return { now: apiUploadData?.post_id, isUploading, waiting: ids(waiting), failed: ids(failed) }
}

const [a, b] = [addVideoUploadData(record('a')), addVideoUploadData(record('b'))]

test('uploads wait for each other; a failed one lets the next go on and can be tried again', () => {
  expect(after(a, b)).toEqual({ now: 'a', isUploading: true, waiting: 'b', failed: '' })
  expect(after(a, b, uploadAccepted())).toEqual({ now: 'b', isUploading: true, waiting: '', failed: '' })
  expect(after(a, b, uploadFailed())).toEqual({ now: 'b', isUploading: true, waiting: '', failed: 'a' })
  expect(after(a, uploadFailed())).toEqual({ now: undefined, isUploading: false, waiting: '', failed: 'a' })
  expect(after(a, uploadFailed(), retryUploads())).toEqual({ now: 'a', isUploading: true, waiting: '', failed: '' })
  expect(after(a, b, uploadFailed(), retryUploads())).toEqual({ now: 'b', isUploading: true, waiting: 'a', failed: '' })
})

test('a logout leaves nothing to upload', async () => {
  const app = await startApp()
  await app.logIn('ben')
  for (const action of [a, b, updateUploadPercentage(40), endSession()]) app.dispatch(action)
  expect(app.state().backgroundUpload).toEqual(backgroundUploadReducer(undefined, { type: '' }))
})
