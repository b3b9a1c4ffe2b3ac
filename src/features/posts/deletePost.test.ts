import { beforeEach, expect, test } from 'vitest'
import { feedcategoriesApi } from '@/core/api/endpoints'
import { startApp, type TestApp } from '@/testing/startApp'
import { BackgroundUploadActions } from '@/toolkit/upload/backgroundUpload'
import { sendUpload } from '@/toolkit/upload/sendUpload'
import { theosPosts } from '../../../server/features/posts/demo/demoPosts'
import { deletePost } from './deletePost'

let app: TestApp
beforeEach(async () => {
  app = await startApp()
  await app.logIn('theo')
})

const { id } = theosPosts.pending
const remove = () => {
  app.answerWith('Yes')
  return app.dispatch(deletePost(id))
}
const isShownAsRemoved = () => `post ${id}` in app.state().records.removed

test('after a lost answer the lists look whether the post is still there', async () => {
  app.loseNext(feedcategoriesApi.FEED_DELETE)
  await remove()
  expect(isShownAsRemoved()).toBe(false)
  expect(app.state().records.createdAt.post).toBeGreaterThan(0)
})

test('photos on their way to a post are given up with it, wherever it was deleted', async () => {
  const upload = {
    post_id: id,
    post_type: '1',
    added: [{ uri: 'data:image/jpeg,a', video: false }],
    removed: [],
  } as const
  const begin = () =>
    app.dispatch(BackgroundUploadActions.addVideoUploadData({ ...upload, added: [...upload.added], removed: [] }))
  const underWay = () => app.state().backgroundUpload.apiUploadData
  begin()
  await remove()
  expect(isShownAsRemoved()).toBe(true)
  expect(underWay()).toBeNull()

  begin()
  await app.dispatch(sendUpload(underWay()!))
  expect(app.state().backgroundUpload).toMatchObject({ apiUploadData: null, isUploading: false, failed: [] })
  expect(app.toasts).toEqual([])
})
