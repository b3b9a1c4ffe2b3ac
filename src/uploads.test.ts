import { expect, test } from 'vitest'
import { updateUserData } from './core/session/userSlice'
import type { AppState } from './core/store/state'
import type { UserRecord } from './core/types'
import { createStore } from './store'
import { newDevice } from './testing/newDevice'
import { BackgroundUploadActions } from './toolkit/upload/backgroundUpload'
import { keepUploads } from './toolkit/upload/keepUploads'

const { addVideoUploadData, uploadAccepted } = BackgroundUploadActions

const upload = (post_id: string, ...uris: string[]) =>
  addVideoUploadData({ post_id, post_type: '1', added: uris.map((uri) => ({ uri, video: false })), removed: [] })

/** Starts the app as this person, on the phone that the test has. */
async function start(user_id: string) {
  const { store } = createStore()
  store.dispatch(updateUserData({ user_id } as UserRecord))
  await keepUploads(store)
  const current = () => (store.getState() as AppState).backgroundUpload.apiUploadData
  return {
    dispatch: store.dispatch,
    sending: () => current()?.post_id,
    files: () => current()?.added.map(({ uri }) => uri),
  }
}

test('photos that are on their way when a phone ends the app go on at the next start of whoever has sent them', async () => {
  newDevice()

  // The browser's twin of `lastingPhoto` can read these, and no file.
  const [jar, bowl] = ['data:,jar', 'data:,bowl']
  const first = await start('7')
  first.dispatch(upload('1', jar))
  first.dispatch(upload('2', 'blob:http://page/1'))
  first.dispatch(upload('3', 'file:///deleted.jpg', bowl))

  expect((await start('8')).sending()).toBeUndefined()
  const next = await start('7')
  expect(next.sending()).toBe('1')
  next.dispatch(uploadAccepted())
  expect(next.sending()).toBe('3')
  expect((await start('7')).files()).toEqual([bowl])
  next.dispatch(uploadAccepted())
  expect((await start('7')).sending()).toBeUndefined()
})
