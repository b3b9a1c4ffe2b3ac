import { existsSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { storedKind } from '../server/features/content/kinds'
import { idOfDeal } from '../server/features/deals/demo/dealList'
import { idOfEvent } from '../server/features/events/demo/demoEvents'
import { theosPosts } from '../server/features/posts/demo/demoPosts'
import { categories } from '../server/features/product/categoryTree'
import { photoFolder } from '../server/storage/neighbourhood'
import { client } from './core/api/client'
import { feedcategoriesApi, productApi } from './core/api/endpoints'
import { endSession } from './core/session/session'
import { setUserCurrentLocation } from './core/session/userSlice'
import { ListenerNames } from './core/signals/channels'
import { listen } from './core/signals/eventBus'
import type { AppState } from './core/store/state'
import { leaveAccount } from './features/accounts/logOut'
import { mediaToEdit } from './features/content/itemMedia'
import { codeOf } from './features/content/kinds'
import { changeDeal } from './features/deals/form/dealFormSlice'
import { draftOf } from './features/deals/form/draftOf'
import { saveDeal } from './features/deals/form/saveDeal'
import { getDeal } from './features/deals/requests'
import { changeEvent } from './features/events/form/eventFormSlice'
import { loadDraft } from './features/events/form/loadDraft'
import { saveEvent } from './features/events/form/saveEvent'
import { changeDraft } from './features/listing/addProductSlice'
import { editListing } from './features/listing/editListing'
import { saveListing } from './features/listing/submission/saveListing'
import { loadPostForEdit } from './features/posts/loadPostForEdit'
import { changePost } from './features/posts/write/postFormSlice'
import { savePost } from './features/posts/write/savePost'
import { holdsPhotos } from './navigation/settleLater'
import { startApp, type TestApp } from './testing/startApp'
import { BackgroundUploadActions, openUploads } from './toolkit/upload/backgroundUpload'
import { sendUpload } from './toolkit/upload/sendUpload'
import type { MediaItem } from './toolkit/upload/types'

let app: TestApp
beforeEach(async () => {
  app = await startApp()
  app.dispatch(setUserCurrentLocation({ zip: '07040', address: 'Maplewood, NJ', lat: null, long: null }))
  await app.logIn('theo')
})

interface Form {
  id: () => string
  open: (id: string) => Promise<unknown>
  media: (state: AppState) => MediaItem[]
  change: (media: MediaItem[]) => unknown
  save: () => Promise<{ ok: boolean }>
}

const forms = {
  post: {
    id: () => theosPosts.forMakers.id,
    open: async (id) => app.dispatch(changePost((await app.dispatch(loadPostForEdit(id))).data!)),
    media: ({ feedcategoryList }) => feedcategoryList.uploadImage,
    change: (uploadImage) => app.dispatch(changePost({ uploadImage })),
    save: () => app.dispatch(savePost()),
  },
  event: {
    id: () => idOfEvent('We open the kiln'),
    open: async (id) => app.dispatch(changeEvent((await app.dispatch(loadDraft(id))).data!)),
    media: ({ eventForm }) => eventForm.images,
    change: (images) => app.dispatch(changeEvent({ images })),
    save: async () => ({ ok: !!(await app.dispatch(saveEvent())) }),
  },
  deal: {
    id: () => idOfDeal('shelfCoupon'),
    open: async (deals_id) => {
      const { data } = await getDeal({ deals_id })
      app.dispatch(changeDeal(draftOf(data!, app.dispatch(mediaToEdit('deal', deals_id, data!)))))
    },
    media: ({ dealForm }) => dealForm.images,
    change: (images) => app.dispatch(changeDeal({ images })),
    save: async () => ({ ok: !!(await app.dispatch(saveDeal())) }),
  },
  product: {
    id: () => '1001',
    open: (id) => app.dispatch(editListing(id)),
    media: ({ addProduct }) => addProduct.uploadImage,
    change: (uploadImage) => app.dispatch(changeDraft({ uploadImage })),
    save: () => app.dispatch(saveListing()),
  },
} satisfies Record<string, Form>
const kinds = Object.keys(forms) as (keyof typeof forms)[]

const contentOf = (name: string) => readFileSync(join(photoFolder, `products/${name}.webp`))
const [bowls, jar] = [contentOf('noodle-bowls'), contentOf('honey-jar')]

/** Each time that a photo is chosen, it gets another address. */
let chosen = 0
const choose = (content: Buffer): MediaItem => ({
  uri: `data:image/webp;number=${++chosen};base64,${content.toString('base64')}`,
  name: 'photo.webp',
  video: false,
})

/** Sends what waits, as the strip above the screens does. */
async function upload() {
  for (let next; (next = app.state().backgroundUpload.apiUploadData);) await app.dispatch(sendUpload(next))
}
async function failToUpload() {
  app.setOnline(false)
  await upload()
  app.setOnline(true)
}
const retry = () => {
  app.dispatch(BackgroundUploadActions.retryUploads())
  return upload()
}

/** One form of an item that has a photo of an amphora. */
interface Edit {
  open: () => Promise<unknown>
  add: (photo: Buffer) => void
  remove: (place: number) => void
  save: () => Promise<void>
  /** Somebody else's app adds a jar. */
  addElsewhere: () => Promise<unknown>
}

test.each<[string, string, (edit: Edit) => Promise<unknown>]>([
  [
    'is open while a photo arrives',
    'amphora bowls',
    async ({ open, save }) => {
      await open()
      await upload()
      await save()
    },
  ],
  [
    'removes a photo that has arrived meanwhile',
    'amphora',
    async ({ open, remove, save }) => {
      await open()
      await upload()
      remove(1)
      await save()
    },
  ],
  [
    'removes a photo that could not be sent',
    'amphora',
    async ({ open, remove, save }) => {
      await failToUpload()
      await open()
      remove(1)
      await save()
      await retry()
    },
  ],
  [
    'leaves only a photo that is on its way',
    'bowls',
    async ({ open, remove, save }) => {
      await open()
      remove(0)
      await save()
      await upload()
    },
  ],
  [
    'adds a photo before an earlier one is sent again',
    'amphora jar bowls',
    async ({ open, add, save }) => {
      await failToUpload()
      await open()
      add(jar)
      await save()
      await upload()
      await retry()
    },
  ],
  [
    'is followed by an upload whose answer is lost',
    'amphora bowls',
    async () => {
      app.loseNext(feedcategoriesApi.FEED_BACKGROUND_VIDEO_UPLOAD)
      await upload()
      const sent = app.requests.length
      await retry()
      // An existing server would add it once more.
      const paths = app.requests.slice(sent).map(({ path }) => path)
      expect(paths).not.toContain(feedcategoriesApi.FEED_BACKGROUND_VIDEO_UPLOAD)
    },
  ],
  [
    'is open while another device adds a photo',
    'amphora jar bowls',
    async ({ open, save, addElsewhere }) => {
      await open()
      await addElsewhere()
      await save()
      await upload()
    },
  ],
  [
    'began as a photo was arriving, and removes one of the two that it shows',
    'amphora bowls',
    async ({ open, remove, save }) => {
      const answer = app.holdNext(feedcategoriesApi.FEED_BACKGROUND_VIDEO_UPLOAD)
      const sent = upload()
      await answer.ready
      await open()
      answer.release()
      await sent
      remove(2)
      await save()
      await upload()
    },
  ],
  [
    'removes a photo that was sent again after a lost answer',
    'amphora',
    async ({ open, remove, save }) => {
      await open()
      app.loseNext(feedcategoriesApi.FEED_BACKGROUND_VIDEO_UPLOAD)
      await upload()
      await retry()
      remove(1)
      await save()
    },
  ],
  [
    'removes a photo that has arrived, though the answer to its upload was lost',
    'amphora',
    async ({ open, remove, save }) => {
      await open()
      app.loseNext(feedcategoriesApi.FEED_BACKGROUND_VIDEO_UPLOAD)
      await upload()
      remove(1)
      await save()
      await retry()
    },
  ],
  [
    'removes a photo that has arrived, though the answer to its upload is still on its way',
    'amphora',
    async ({ open, remove, save }) => {
      await open()
      const answer = app.holdNext(feedcategoriesApi.FEED_BACKGROUND_VIDEO_UPLOAD)
      const abort = new AbortController()
      const sent = app.dispatch(sendUpload(app.state().backgroundUpload.apiUploadData!, abort.signal))
      await answer.ready
      remove(1)
      await save()
      abort.abort()
      answer.release()
      await sent
      await upload()
    },
  ],
  [
    'shows a photo twice after a lost answer, removes one of the two and adds another',
    'amphora bowls jar',
    async ({ open, add, remove, save }) => {
      app.loseNext(feedcategoriesApi.FEED_BACKGROUND_VIDEO_UPLOAD)
      await upload()
      await open()
      remove(1)
      add(jar)
      app.dispatch(BackgroundUploadActions.retryUploads())
      await save()
      await upload()
    },
  ],
])('photos stay until their owner removes them: an edit that %s', async (_, expected, goOn) => {
  for (const [round, kind] of [...kinds, ...kinds].entries()) {
    // Then all of it with an existing server, which deletes whatever isn't named.
    const isLean = round >= kinds.length
    if (round === kinds.length) app.beLean()
    const form: Form = forms[kind]
    const id = form.id()
    const { table, id: key } = storedKind(kind)
    app.backend.db.update(table, { [key]: id }, { media: '["products/amphora.webp"]', video_thumbs: '[]' })

    const change = (edited: (media: MediaItem[]) => MediaItem[]) => void form.change(edited(form.media(app.state())))
    const edit: Edit = {
      open: () => form.open(id),
      add: (photo) => change((media) => [...media, choose(photo)]),
      remove: (place) => change((media) => media.toSpliced(place, 1)),
      async save() {
        let { ok } = await form.save()
        // There, an edit waits until earlier photos have arrived.
        if (!ok && isLean) {
          await upload()
          ok = (await form.save()).ok
        }
        expect(ok, `${kind}: ${app.toasts.join()}`).toBe(true)
      },
      addElsewhere: () =>
        app.backend.post(feedcategoriesApi.FEED_BACKGROUND_VIDEO_UPLOAD, {
          ...app.backend.signIn('theo'),
          post_id: id,
          post_type: codeOf('UploadPostType', kind),
          old_image: '[{"image":"amphora.webp"}]',
          'image[]': new File([jar], 'jar.webp'),
        }),
    }
    await edit.open()
    edit.add(bowls)
    await edit.save()
    await goOn(edit)

    const row = app.backend.db.get<{ media: string }>(`SELECT media FROM ${table} WHERE ${key} = ?`, id)!
    expect((JSON.parse(row.media) as string[]).map(whatIsOn).join(' '), kind).toBe(expected)
  }
})

/** The name that a stored photo had on the device. */
function whatIsOn(name: string) {
  const path = join(app.backend.uploads, name)
  if (!existsSync(path)) return 'amphora'
  return readFileSync(path).equals(bowls) ? 'bowls' : 'jar'
}

test.each([
  ['follow', true],
  ['stay behind on a server that remembers nothing', false],
])('the photos of a listing whose answer was lost before the settings came %s', async (_, remembers) => {
  client.remembersAttempts = () => undefined
  onTestFinished(
    listen(ListenerNames.ALERT.POP_ALERT, ({ button }) => button.find(({ text }) => text === 'OK')?.onClick?.()),
  )
  const category = categories.find(({ record }) => record.name === 'Books')!.record
  const draft = {
    category,
    productTitle: 'Atlas',
    productCondition: '3',
    productPrice: '60',
    uploadImage: [choose(bowls)],
  }
  app.dispatch(changeDraft(draft))
  app.loseNext(productApi.ADD_PRODUCT)
  expect(await app.dispatch(saveListing())).toMatchObject({ ok: false })
  // Until then, a logout would lose them.
  expect(holdsPhotos()).toBe(true)
  // Until then, the app has asked once what became of it.
  setTimeout(() => (client.remembersAttempts = () => remembers), 1500)
  await vi.waitFor(() => expect(holdsPhotos()).toBe(false), 10_000)
  await upload()
  expect(app.requests.filter(({ path }) => path === productApi.ADD_PRODUCT)).toHaveLength(remembers ? 2 : 1)
  expect(app.backend.db.all("SELECT json_array_length(media) AS photos FROM product WHERE name = 'Atlas'")).toEqual([
    { photos: remembers ? 1 : 0 },
  ])
})

test('photos wait for a retry where the server refuses to tell what their record has, and gives no reason', async () => {
  const { addVideoUploadData } = BackgroundUploadActions
  app.dispatch(addVideoUploadData({ post_id: '1001', post_type: '4', added: [choose(bowls)], removed: [] }))
  app.answerNext(productApi.PRODUCT_DETAIL, { status: false, message: 'Network Error' })
  await upload()
  expect(app.state().backgroundUpload.failed).toHaveLength(1)
  expect(app.toasts.at(-1)).toBe('The server could not answer. Please try again.')
  await retry()
  expect(app.state().backgroundUpload).toMatchObject({ failed: [] })
  expect(Object.keys(app.state().backgroundUpload.arrived)).toHaveLength(1)
})

test('photos that the end of a login interrupts wait for the same person, and a logout leaves none', async () => {
  const { addVideoUploadData } = BackgroundUploadActions
  app.dispatch(addVideoUploadData({ post_id: '1001', post_type: '4', added: [choose(bowls)], removed: [] }))
  const open = () => openUploads(app.state().backgroundUpload).length
  app.dispatch(endSession())
  expect(open()).toBe(0)
  await app.logIn('ben')
  expect(open()).toBe(0)
  app.dispatch(leaveAccount())
  await app.logIn('theo')
  expect(open()).toBe(1)
  app.dispatch(leaveAccount())
  await app.logIn('theo')
  expect(open()).toBe(0)
})
