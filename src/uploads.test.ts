import { expect, onTestFinished, test, vi } from 'vitest'
import { updateUserData } from './core/session/userSlice'
import type { UserRecord } from './core/types'
import { deviceStorage } from './platform/deviceStorage'
import { createStore } from './store'
import { BackgroundUploadActions } from './toolkit/upload/backgroundUpload'
import { keepUploads } from './toolkit/upload/keepUploads'

const { addVideoUploadData, uploadAccepted } = BackgroundUploadActions

const upload = (post_id: string, uri: string) =>
  addVideoUploadData({ post_id, post_type: '1', added: [{ uri, video: false }], removed: [] })

/** Starts the app as this person, on the phone that the test has. */
async function start(user_id: string) {
  const { store } = createStore()
  store.dispatch(updateUserData({ user_id } as UserRecord))
  await keepUploads(store)
  return {
    dispatch: store.dispatch,
    sending: () => store.getState().backgroundUpload.apiUploadData?.post_id,
  }
}

test('photos that are on their way when a phone ends the app go on at the next start of whoever has sent them', async () => {
  let kept: string | null = null
  const storage = [
    vi.spyOn(deviceStorage, 'read').mockImplementation(async () => kept),
    vi.spyOn(deviceStorage, 'write').mockImplementation(async (_, text) => void (kept = text)),
  ]
  onTestFinished(() => storage.forEach((spy) => spy.mockRestore()))

  const first = await start('7')
  first.dispatch(upload('1', 'file:///cache/jar.jpg'))
  first.dispatch(upload('2', 'blob:http://page/1'))
  first.dispatch(upload('3', 'file:///cache/bowl.jpg'))

  expect((await start('8')).sending()).toBeUndefined()
  const next = await start('7')
  expect(next.sending()).toBe('1')
  next.dispatch(uploadAccepted({}))
  expect(next.sending()).toBe('3')
  expect((await start('7')).sending()).toBe('3')
  next.dispatch(uploadAccepted({}))
  expect((await start('7')).sending()).toBeUndefined()
})
