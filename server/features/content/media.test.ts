import { readdirSync, readFileSync } from 'node:fs'
import { basename, join } from 'node:path'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { feedcategoriesApi, productApi } from '@/core/api/endpoints'
import { mediaOf } from '@/toolkit/rules/media'
import { demoVideo } from '../../photos/demoVideo'
import { photoFolder } from '../../storage/neighbourhood'
import { samplePicture, startTestBackend, type TestBackend } from '../../testing'
import type { Neighbour } from '../accounts/demoPeople'
import { videoListingId } from '../product/demo/demoVideoListing'

let backend: TestBackend
beforeEach(async () => void (backend = await startTestBackend()))
afterEach(() => backend.close())

const demoFile = (name: string) => new File([readFileSync(join(photoFolder, name))], 'same-name')
const [photo, video, still] = [samplePicture(), demoFile(demoVideo.file), demoFile(demoVideo.still)]

/** As the app names the photos and videos of a record. */
const sentAs = (place: number, file: File) => new File([file], `media-000000${place}.${file.name}`)

type Fields = Parameters<TestBackend['post']>[1]

const upload = (fields: Fields, as: Neighbour = 'theo') =>
  backend.post(feedcategoriesApi.FEED_BACKGROUND_VIDEO_UPLOAD, {
    ...backend.signIn(as),
    post_id: videoListingId,
    post_type: 4,
    ...fields,
  })

const stored = async () =>
  (await backend.post(productApi.PRODUCT_DETAIL, { ...backend.signIn('theo'), product_id: videoListingId })).data!
const names = async () => (await stored()).path_images.map((address) => basename(address))
const keeping = (...images: string[]) => JSON.stringify(images.map((image) => ({ image })))
const onDisk = () => readdirSync(backend.uploads)
const download = async (address = '') =>
  Buffer.from(await (await fetch(new URL(address, backend.address))).arrayBuffer())

test('a record holds what it kept, then the new media, each video with its still; sent again, nothing doubles', async () => {
  const fields = {
    old_image: keeping('pottery.mp4'),
    'image[]': [video, photo, video].map((file, place) => sentAs(place, file)),
    'video_thumb[]': [still, photo],
  }
  await upload(fields)
  expect(await upload({ ...fields, old_image: undefined })).toMatchObject({ status: true })

  const media = mediaOf(await stored())
  expect(media.map(({ uri }) => uri.split('.').at(-1))).toEqual(['mp4', 'mp4', 'webp', 'mp4'])
  expect(media[0]?.thumbnail).toContain(demoVideo.still)
  expect((await download(media[1]?.thumbnail)).length).toBe(still.size)
  expect((await download(media[3]?.thumbnail)).length).toBe(photo.size)
  expect(onDisk()).toHaveLength(5)
})

test('other media send a listing back to the reviewer, and the same ones sent again do not', async () => {
  const statusAfter = async (file: File) => {
    backend.db.update('product', { product_id: videoListingId }, { product_status: '1' })
    await upload({ 'image[]': [file] })
    return (await stored()).product_status
  }
  const [one, other] = [sentAs(1, photo), sentAs(2, photo)]
  expect([await statusAfter(one), await statusAfter(one), await statusAfter(other)]).toEqual(['0', '1', '0'])
})

test('kept names count once, and only if the record has them', async () => {
  await upload({ old_image: keeping('amphora.webp', 'pottery.webp', '../pottery.mp4', 'pottery.webp') })
  expect(await stored()).toMatchObject({ old_image: keeping('pottery.webp'), video_thumb: '', old_video_thumb: '' })
})

test.each([
  [undefined, 3],
  ['', 1],
  ['[]', 1],
])('after an upload whose kept list is %j the record has %i', async (old_image, count) => {
  await upload({ old_image, 'image[]': [photo] })
  expect(await names()).toHaveLength(count)
})

test('an old list takes nothing that has arrived since its device was shown the record', async () => {
  const [phone, browser] = [backend.signIn('theo'), backend.signIn('theo')]
  const read = async (device: Fields) =>
    (await backend.post(productApi.PRODUCT_DETAIL, { ...device, product_id: videoListingId })).data!
  const { old_image } = await read(phone)
  await upload({ ...browser, old_image, 'image[]': [photo] })
  const added = (await names()).at(-1)!

  await upload({ ...phone, old_image: '[]', 'image[]': [still] })
  expect(await names()).toEqual([added, expect.any(String)])
  await read(phone)
  await upload({ ...phone, old_image: '[]' })
  expect([await names(), onDisk()]).toEqual([[], []])
})

test('a video takes its still with it', async () => {
  await upload({ old_image: '', 'image[]': [photo, video], 'video_thumb[]': [still] })
  const [first] = await names()
  await upload({ old_image: keeping(first!) })
  expect([await names(), onDisk()]).toEqual([[first], [first]])
})

test.each<[string, Parameters<typeof upload>]>([
  ['belongs to another account', [{ 'image[]': [photo] }, 'amara']],
  ['no longer exists', [{ post_id: '1', 'image[]': [photo] }]],
  ['post type is not valid', [{ post_type: 9, 'image[]': [photo] }]],
  ['choose a picture or a video', [{ 'image[]': [photo, new File(['<script>'], 'a.jpg')] }]],
  ['8 photos and videos at most', [{ old_image: keeping('pottery.webp'), 'image[]': Array(8).fill(photo) }]],
  ['5 videos at most', [{ old_image: keeping('pottery.mp4'), 'image[]': Array(5).fill(video) }]],
  ['still needs its video', [{ 'image[]': [video], 'video_thumb[]': [still, still] }]],
])('an upload is refused and leaves nothing: %s', async (message, request) => {
  const before = await stored()
  expect(await upload(...request)).toMatchObject({ status: false, message: expect.stringContaining(message) })
  expect(await stored()).toEqual(before)
  expect(onDisk()).toEqual([])
})
