import { beforeEach, expect, test } from 'vitest'
import { feedcategoriesApi } from '@/core/api/endpoints'
import { setUserCurrentLocation } from '@/core/session/userSlice'
import { setPostPlace } from '@/features/accounts/postPlace'
import { startApp, type TestApp } from '@/testing/startApp'
import { sendUpload } from '@/toolkit/upload/sendUpload'
import { loadPostForEdit } from '../loadPostForEdit'
import { changePost, emptyPost } from './postFormSlice'
import { savePost } from './savePost'
import type { PostDraft } from './types'

let app: TestApp
beforeEach(async () => {
  app = await startApp()
  app.dispatch(setUserCurrentLocation({ zip: '07040', address: 'Maplewood, NJ', lat: null, long: null }))
})

const { FEED_ADD_FEED, FEED_BACKGROUND_VIDEO_UPLOAD, FEED_EDIT_DATA, FEED_FETCH_DATA, FEED_FETCH_USER_FEED } =
  feedcategoriesApi

const write = (changes: Partial<PostDraft>) => {
  app.dispatch(changePost({ ...emptyPost, feedTitle: '<div>Hello from my porch</div>', ...changes }))
  return app.dispatch(savePost())
}
const ownPosts = async () => (await app.backend.post(FEED_FETCH_USER_FEED, app.backend.signIn('amara'))).data ?? []
const lastSent = (path: string) => app.requests.findLast((request) => request.path === path)?.fields

test('a new post is sent as the server expects it', async () => {
  const { user_id, first_name } = await app.logIn('theo')
  const saved = await write({
    feedTitle: '<div>Say "hi" at www.porch.example</div>',
    FeedTags: ['porch', 'seed swap'],
    schedule: { date: '2099-05-01', time: '', timeZone: 'America/New_York' },
  })
  expect(saved.ok).toBe(true)
  expect(lastSent(FEED_ADD_FEED)).toMatchObject({
    title: '<div>Say &quot;hi&quot; at <a href="https://www.porch.example" target="_blank">www.porch.example</a></div>',
    tags: 'porch,seed swap',
    post_type_id: '0',
    button_id: '0',
    tag_store: '0',
    add_url: '0',
    product_id: '',
    zipcode: '07040',
    store_id: user_id,
    store_name: first_name,
    is_schedule: '1',
    schedule_date: '2099-05-01',
    schedule_time: '00:00',
  })
  expect(lastSent(FEED_ADD_FEED)).not.toHaveProperty('old_image')
})

test('whatever goes wrong leaves the draft as it is, and of all tries comes one post, as it was sent last', async () => {
  await app.logIn('amara')
  const before = (await ownPosts()).length
  app.answerNext(FEED_ADD_FEED, { status: false, message: 'Not now.', data: [] })
  expect(await write({ FeedTags: ['kept'] })).toEqual({ ok: false, message: 'Not now.' })

  app.setOnline(false)
  expect((await app.dispatch(savePost())).ok).toBe(false)
  app.setOnline(true)

  app.loseNext(FEED_ADD_FEED)
  expect((await app.dispatch(savePost())).ok).toBe(false)
  expect(app.state().feedcategoryList).toMatchObject({
    FeedTags: ['kept'],
    feedTitle: '<div>Hello from my porch</div>',
  })

  app.dispatch(changePost({ feedTitle: '<div>Hello again</div>' }))
  expect((await app.dispatch(savePost())).ok).toBe(true)
  const after = await ownPosts()
  expect(after).toHaveLength(before + 1)
  expect(after[0]?.title).toBe('<div>Hello again</div>')
})

test('without a known place the post stays unsent, and the form says what is missing', async () => {
  await app.logIn('amara')
  app.dispatch(setUserCurrentLocation({ zip: '00000', address: '', lat: null, long: null }))
  expect(await write({})).toEqual({ ok: false, message: 'Please select your location.' })
  expect(lastSent(FEED_ADD_FEED)).toBeUndefined()
})

test.each(['amara', 'theo'] as const)(
  'each post of %s is as it was after an edit that changes nothing',
  async (name) => {
    const { user_id } = await app.logIn(name)
    const stored = () =>
      app.backend.db.all<{ post_id: string; title: string }>(
        `SELECT post_id, name, caption, tags, post_type_id, button_id, link, tag_kind, tag_id, media, video_thumbs, due_at,
         created_at, post_status, zipcode FROM post WHERE user_id = ? ORDER BY post_id`,
        user_id,
      )
    // What was rejected would wait for the reviewer again.
    app.backend.db.update('post', { post_status: '2' }, { post_status: '1' })
    const before = stored()
    expect(before.length).toBeGreaterThan(1)
    for (const { post_id } of before) {
      const { data } = await app.dispatch(loadPostForEdit(post_id))
      app.dispatch(changePost(data!))
      // Where they look around meanwhile is no change.
      app.dispatch(setUserCurrentLocation({ zip: '02139', address: 'Cambridge, MA', lat: null, long: null }))
      expect(await app.dispatch(savePost())).toEqual({ ok: true, story_id: post_id })
    }
    expect(stored()).toEqual(before)
    expect(app.state().backgroundUpload.isUploading).toBe(false)
  },
)

test('an edited post moves to a place that is chosen from its own form', async () => {
  await app.logIn('amara')
  const saved = await write({})
  const { data } = await app.dispatch(loadPostForEdit(saved.ok ? saved.story_id : ''))
  app.dispatch(changePost(data!))
  app.dispatch(setPostPlace({ zip: '02139', address: 'Cambridge, MA' }))
  expect((await app.dispatch(savePost())).ok).toBe(true)
  expect(lastSent(FEED_EDIT_DATA)).toMatchObject({ zipcode: '02139' })
})

test('a tag that has gone since is named, and marked', async () => {
  await app.logIn('amara')
  const taggedItem = { kind: 'event', id: '999', name: 'Jazz at dusk' } as const
  const message = '“Jazz at dusk” no longer exists. Please choose another tag.'
  expect(await write({ taggedItem })).toEqual({ ok: false, field: 'taggedItem', message })
})

test('an edit sends away what it drops, and names what it keeps beside what it adds', async () => {
  const { user_id } = await app.logIn('amara')
  const media = ['products/amphora.webp', 'products/bicycle.webp']
  const saved = await write({})
  const story_id = saved.ok ? saved.story_id : ''
  app.backend.db.update('post', { post_id: story_id, user_id }, { media: JSON.stringify(media) })

  const edit = async (change: (draft: PostDraft) => PostDraft['uploadImage']) => {
    const { data } = await app.dispatch(loadPostForEdit(story_id))
    app.dispatch(changePost({ ...data, uploadImage: change(data!) }))
    expect((await app.dispatch(savePost())).ok).toBe(true)
  }
  await edit(({ uploadImage }) => [...uploadImage.slice(1), { uri: 'data:image/jpeg,new', video: false }])
  // Until the new one has arrived, both stay.
  expect(lastSent(FEED_EDIT_DATA)).toMatchObject({ old_image: '[{"image":"amphora.webp"},{"image":"bicycle.webp"}]' })
  await app.dispatch(sendUpload(app.state().backgroundUpload.apiUploadData!))
  expect(lastSent(FEED_BACKGROUND_VIDEO_UPLOAD)).toMatchObject({
    post_id: story_id,
    post_type: '1',
    old_image: '[{"image":"bicycle.webp"}]',
  })

  await edit(() => [])
  expect(lastSent(FEED_EDIT_DATA)).toMatchObject({ old_image: '[]' })
  expect((await app.dispatch(loadPostForEdit(story_id))).data?.uploadImage).toEqual([])
})

test('a post isn’t edited as long as nobody knows its photos, which that would delete', async () => {
  const { user_id } = await app.logIn('amara')
  const { post_id } = app.backend.db.get<{ post_id: string }>(
    "SELECT post_id FROM post WHERE user_id = ? AND media <> '[]'",
    user_id,
  )!
  // An existing server has them only in the list of its author's posts.
  const record = { story_id: post_id, title: 'Hello', tags: '', post_type_id: '0', button_id: '0', path_images: [] }
  app.answerNext(FEED_FETCH_DATA, { status: true, data: record })
  app.answerNext(FEED_FETCH_USER_FEED, { status: false })
  expect(await app.dispatch(loadPostForEdit(post_id))).toMatchObject({ data: null, failure: 'status' })
  expect(app.toasts).toEqual(['The server could not answer. Please try again.'])

  app.answerNext(FEED_FETCH_DATA, { status: true, data: record })
  expect((await app.dispatch(loadPostForEdit(post_id))).data?.mediaBefore).not.toEqual([])
})
