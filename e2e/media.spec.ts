import { readFileSync } from 'node:fs'
import { basename, join } from 'node:path'
import type { Page } from '@playwright/test'
import { feedcategoriesApi, productApi } from '@/core/api/endpoints'
import { idOfThing } from '../server/features/product/demo/demoProducts'
import { demoVideo } from '../server/photos/demoVideo'
import { photoFolder } from '../server/storage/neighbourhood'
import { samplePicture } from '../server/testing'
import { expect, expectAccessible, openRoute, press, test, toast } from './harness'
import { button, dialog, group } from './locators'
import { onlyInBrowsers } from './phones'
import { saveEdit, skipSharing } from './steps/wizardPage'

const demoFile = (name: string) => ({
  name: basename(name),
  mimeType: '',
  buffer: readFileSync(join(photoFolder, name)),
})
const photos = ['products/amphora.webp', 'products/honey-jar.webp', 'products/mixing-bowl.webp'].map(demoFile)
/** As a phone films it, which notes where it is. */
const video = demoFile(demoVideo.file)
const place = '+40.73-074.2/'
video.buffer.write(place, video.buffer.indexOf('Lavf'))

/** Picks files in the sheet that a field has just opened. */
async function pick(page: Page, button: 'Choose Photo' | 'Choose Video', files: (typeof video)[]) {
  await press(page, 'Gallery')
  const chooser = page.waitForEvent('filechooser')
  await press(page, button)
  await (await chooser).setFiles(files)
}

/** What a field shows, by its remove buttons: "photo 1". */
const expectTiles = async (field: ReturnType<typeof group>, kinds: string[]) => {
  const labels = () => field.getByLabel(/^Remove/).evaluateAll((buttons) => buttons.map(({ ariaLabel }) => ariaLabel))
  await expect.poll(labels).toEqual(kinds.map((kind, place) => `Remove ${kind} ${place + 1}`))
  await expect(field.page().getByRole('dialog')).toHaveCount(0)
}

test('the server holds what the field of a listing showed, and its video plays', async ({ page, signIn, backend }) => {
  test.slow()
  const product_id = idOfThing('honey-jar')
  const asTheo = { ...backend.signIn('theo'), product_id }
  const stored = async () => (await backend.post(productApi.PRODUCT_DETAIL, asTheo)).data!.path_images
  const field = page.locator('body')
  const edit = () => openRoute(page, 'addDetail2', { product_id })
  const save = async (count: number) => {
    await saveEdit(page)
    await skipSharing(page)
    await expect.poll(stored).toHaveLength(count)
    await edit()
  }

  await signIn('theo')
  await edit()
  await expectTiles(field, ['photo'])
  const [cover] = await stored()

  await field.getByLabel('Add Image').click()
  await pick(page, 'Choose Video', [video])
  await expectTiles(field, ['photo', 'video'])
  await field.getByLabel('Add Image').click()
  await pick(page, 'Choose Photo', photos.slice(0, 2))
  await expectTiles(field, ['photo', 'video', 'photo', 'photo'])
  await save(4)
  const all = await stored()
  expect(all).toEqual([cover, ...[/\.mp4$/, /\.jpg$/, /\.jpg$/].map((ending) => expect.stringMatching(ending))])
  expect(await page.evaluate(async (uri) => (await fetch(uri)).text(), all[1]!)).not.toContain(place)
  await expect(field.getByLabel('Play video 2').locator('img')).toHaveAttribute('src', /\/uploads\/thumb-/)

  await field.getByLabel('Play video 2').click()
  const player = page.getByRole('dialog').locator('video')
  await expect(player).toHaveAttribute('src', all[1]!)
  await expect.poll(() => player.evaluate((video: HTMLVideoElement) => video.currentTime)).toBeGreaterThan(0)
  await expectAccessible(page)
  await press(page, 'Close')

  const byAmara = { ...backend.signIn('amara'), post_id: product_id, post_type: 4, 'image[]': samplePicture() }
  expect(await backend.post(feedcategoriesApi.FEED_BACKGROUND_VIDEO_UPLOAD, byAmara)).toMatchObject({ status: false })

  await field.getByLabel('Remove photo 3').click()
  await save(3)
  expect(await stored()).toEqual(all.toSpliced(2, 1))
})

/** The time scale in the film's header is made eight times as slow, which makes it 35 seconds long. */
function longVideo() {
  const buffer = Buffer.from(video.buffer)
  for (const box of ['mvhd', 'mdhd']) {
    const scale = buffer.indexOf(box) + 16
    buffer.writeUInt32BE(buffer.readUInt32BE(scale) / 8, scale)
  }
  return { ...video, buffer }
}

test('a strip puts new items first, takes no more than fit, and refuses a long or broken video', async ({
  page,
  visit,
}) => {
  await visit('/components/media')
  const field = group(page, 'A deal whose video has no still')
  await field.scrollIntoViewIfNeeded()
  await expectTiles(field, ['photo', 'video'])

  // An iPhone keeps to the limit by itself, and has no Back over a window.
  if (test.info().project.name !== 'ios') {
    const refusal = page.getByText('Video duration must be less than 30 seconds')
    await field.getByLabel('Add Image').click()
    const camera = page.waitForEvent('filechooser')
    await press(page, 'Video')
    await (await camera).setFiles(longVideo())
    await expect(refusal).toBeVisible()
    await press(page, 'OK')
    // The sheet stays, to film again, and Back leads to it.
    await press(page, 'Gallery')
    await expect(button(page, 'Choose Video')).toBeVisible()
    await page.goBack()
    await pick(page, 'Choose Video', [longVideo()])
    await expect(refusal).toBeVisible()
    await press(page, 'OK')
    await expectTiles(field, ['photo', 'video'])
  }

  await field.getByLabel('Add Image').click()
  await pick(page, 'Choose Video', [{ ...video, buffer: Buffer.from('broken') }])
  await expect(toast(page)).toHaveText('This video could not be read. Please choose another one.')
  await dialog(page, 'Gallery').getByLabel('Close').click()
  await expectTiles(field, ['photo', 'video'])
  await field.getByLabel('Add Image').click()
  await pick(page, 'Choose Photo', [...photos, ...photos])
  await expectTiles(field, ['photo', 'photo', 'photo', 'photo', 'video'])
  await expect(field.getByLabel('Add Image')).toBeHidden()
})

test('a photo that cannot be read is refused at once, and the others are taken', async ({ page, visit }) => {
  await visit('/components/media')
  const field = group(page, 'A post')
  await field.getByLabel('Add Image').click()
  const unreadable = { ...photos[0]!, name: 'holiday.heic', buffer: Buffer.from('\0\0\0\x18ftypheic') }
  await pick(page, 'Choose Photo', [unreadable, photos[1]!])
  await expect(toast(page)).toHaveText('A photo could not be read. Please choose a JPEG or PNG.')
  await expectTiles(field, ['photo', 'video', 'photo'])
})

test('a phone keeps no more of chosen photos and videos than is sent', { tag: '@phones' }, async ({ page, visit }) => {
  await visit('/components/media')
  const field = group(page, 'A post')
  await field.getByLabel('Add Image').click()
  await pick(page, 'Choose Photo', photos.slice(0, 1))
  await expectTiles(field, ['photo', 'video', 'photo'])
  await field.getByLabel('Add Image').click()
  await pick(page, 'Choose Video', [video])
  await expectTiles(field, ['photo', 'video', 'photo', 'video'])
  const kept = await page.evaluate<string[]>('[...phone.files.keys()]')
  expect(kept.map((uri) => uri.split('.').at(-1)).sort()).toEqual(['jpg', 'jpg', 'mp4'])
})

test('a form waits for chosen photos until they are in it, however long they take to prepare', async ({
  page,
  visit,
}) => {
  await visit('/components/media')
  const field = group(page, 'A post')
  const finishPreparing = await page.evaluateHandle(() => {
    let resolve = () => {}
    const promise = new Promise<void>((done) => (resolve = done))
    const read = createImageBitmap
    Reflect.set(globalThis, 'createImageBitmap', (file: File) => promise.then(() => read(file)))
    return () => resolve()
  })
  await field.getByLabel('Add Image').click()
  await pick(page, 'Choose Photo', photos.slice(0, 1))
  await expect(page.getByRole('dialog').getByLabel('Loading')).toBeVisible()
  await page.goBack()
  await expect(page.getByRole('dialog').getByLabel('Loading')).toBeVisible()
  await finishPreparing.evaluate((finish) => finish())
  await expectTiles(field, ['photo', 'video', 'photo'])
})

test('a video that loads only once somebody plays it is taken, and shows its play button', async ({ page, visit }) => {
  onlyInBrowsers('such videos')
  // As on an iPhone.
  await page.addInitScript(() => {
    Object.defineProperty(HTMLMediaElement.prototype, 'onloadeddata', { set() {} })
    addEventListener('loadeddata', (event) => event.stopPropagation(), true)
    HTMLMediaElement.prototype.play = () => Promise.reject(new DOMException('', 'NotAllowedError'))
  })
  await visit('/components/media')
  const field = group(page, 'A post')
  await field.getByLabel('Add Image').click()
  await pick(page, 'Choose Video', [video])
  await expectTiles(field, ['photo', 'video', 'video'])

  await field.getByLabel('Play video 3').click()
  await expect(page.getByRole('dialog').locator('video')).toBeVisible()
  await expect(page.getByText('Video is buffering')).toHaveCount(0)
})
