import { expect, test } from 'vitest'
import { BackgroundUploadActions, backgroundUploadReducer } from './backgroundUpload'
import { idOf } from './mediaItems'
import type { Upload } from './types'

const { addVideoUploadData, uploadAccepted, uploadFailed, retryUploads } = BackgroundUploadActions

const upload = (post_id: string, uris: string, removed: string[] = []): Upload => {
  const added = uris.split(' ').flatMap((uri) => (uri ? { uri, video: false } : []))
  return { post_id, post_type: '1', added, removed }
}

/** As the server knows a photo that was sent from this address. */
const id = (uri: string) => idOf({ uri, video: false })

const after = (...actions: Parameters<typeof backgroundUploadReducer>[1][]) => {
  const state = actions.reduce(backgroundUploadReducer, undefined)
  const texts = (uploads: Upload[] = []) =>
    uploads.map(({ added, removed }) => [...added.map(({ uri }) => uri), ...removed.map((id) => `-${id}`)].join('+'))
  const { apiUploadData, isUploading, waiting, failed } = state!
  return {
    now: texts(apiUploadData ? [apiUploadData] : [])[0],
    isUploading,
    waiting: texts(waiting).join(),
    failed: texts(failed).join(),
  }
}

const [a, b] = [addVideoUploadData(upload('1', 'a')), addVideoUploadData(upload('2', 'b'))]

test('uploads wait for each other; a failed one lets the next go on and can be tried again', () => {
  expect(after(a, b)).toEqual({ now: 'a', isUploading: true, waiting: 'b', failed: '' })
  expect(after(a, b, uploadAccepted())).toEqual({ now: 'b', isUploading: true, waiting: '', failed: '' })
  expect(after(a, b, uploadFailed())).toEqual({ now: 'b', isUploading: true, waiting: '', failed: 'a' })
  expect(after(a, uploadFailed())).toEqual({ now: undefined, isUploading: false, waiting: '', failed: 'a' })
  expect(after(a, uploadFailed(), retryUploads())).toEqual({ now: 'a', isUploading: true, waiting: '', failed: '' })
  expect(after(a, b, uploadFailed(), retryUploads())).toEqual({ now: 'b', isUploading: true, waiting: 'a', failed: '' })
})

test('what is removed is not sent, and leaves the record wherever it is; a stored file goes once another has come', () => {
  const [two, three] = [addVideoUploadData(upload('1', 'a c')), addVideoUploadData(upload('1', 'd'))]
  const remove = (...ids: string[]) => addVideoUploadData(upload('1', '', ids))
  expect(after(two, remove(id('c')))).toMatchObject({ now: `a+-${id('c')}`, waiting: '' })
  expect(after(a, b, remove(id('a')))).toMatchObject({ now: 'b', waiting: `-${id('a')}` })
  expect(after(two, uploadFailed(), three, remove(id('a'), 'old.jpg'))).toMatchObject({
    now: `d+-${id('a')}+-old.jpg`,
    failed: 'c',
  })
})
