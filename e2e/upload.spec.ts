import { expect, type Page } from '@playwright/test'
import { feedcategoriesApi } from '@/core/api/endpoints'
import { onlyInChromium } from './firefox'
import { holdRequests, loseNextAnswer, openRoute, press, questionOnReload, test } from './harness'
import { button, field, shown } from './locators'
import { addMedia } from './steps/wizardPage'

test('an upload that was lost or refused says so, and can be sent again', async ({ page, signIn }) => {
  const address = `**${feedcategoriesApi.FEED_BACKGROUND_VIDEO_UPLOAD}`
  await signIn('theo', '/components/overlays')
  await page.route(address, (route) => route.abort())
  await page.getByText('Failed upload').click()
  await expect(page.getByText('Network error.')).toBeVisible()

  const refusal = 'This video is too large: 200 MB at most.'
  await page.route(address, (route) => route.fulfill({ json: { status: false, message: refusal } }))
  await page.getByLabel('Retry', { exact: true }).first().click()
  await expect(page.getByText(refusal)).toBeVisible()

  await page.route(address, (route) => route.fulfill({ json: { status: true, data: [] } }))
  onlyInChromium('the fields of requests')
  const sent = page.waitForRequest(address)
  await page.getByLabel('Retry', { exact: true }).first().click()
  const names = (await sent).postData()?.match(/(?<=; name=")\w+/g)
  const expected = ['access_token', 'image', 'old_image', 'old_video_thumb', 'post_id', 'post_type', 'user_id']
  expect(names?.sort()).toEqual(expected)
  await expect(page.getByRole('progressbar', { name: 'Posting' })).toBeHidden()
})

test('the page asks before it closes over an upload, whose record would stay without its files', async ({
  page,
  signIn,
}) => {
  await signIn('theo', '/components/overlays')
  await page.route(`**${feedcategoriesApi.FEED_BACKGROUND_VIDEO_UPLOAD}`, () => {}) // it goes on
  await page.getByText('Failed upload').click()
  await expect(page.getByRole('progressbar', { name: 'Posting' })).toBeVisible()
  expect(await questionOnReload(page)).toBe('beforeunload')
  await expect(page.getByRole('progressbar', { name: 'Posting' })).toBeVisible()
})

/** Adds a third photo to one of Theo's deals, and opens its edit again. */
async function addPhoto(page: Page) {
  const name = '10% off everything on the shelf'
  const edit = async () => {
    await press(page, `Edit: ${name}`)
    await expect(field(page, 'Deals title*')).toHaveValue(name)
  }
  await openRoute(page, 'UserDealList')
  await edit()
  await addMedia(page, 'products/amphora.webp')
  await press(page, 'Save Changes')
  await press(page, 'Done')
  await press(page, 'Skip')
  await edit()
}

test('an edit shows a photo once that has arrived, although the answer to its upload was lost', async ({
  page,
  signIn,
}) => {
  await signIn('theo')
  await loseNextAnswer(page, feedcategoriesApi.FEED_BACKGROUND_VIDEO_UPLOAD)
  await addPhoto(page)
  await expect(button(page, 'Retry')).toBeVisible()
  await expect(button(page, 'Remove photo 3')).toBeVisible()
  await expect(button(page, 'Remove photo 4')).toHaveCount(0)
})

test('an edit shows what is still on its way, and sends again what has failed', async ({ page, signIn }) => {
  await signIn('theo')
  await page.route(`**${feedcategoriesApi.FEED_BACKGROUND_VIDEO_UPLOAD}`, (route) => route.abort(), { times: 1 })
  await addPhoto(page)
  const upload = await holdRequests(page, feedcategoriesApi.FEED_BACKGROUND_VIDEO_UPLOAD)
  await press(page, 'Retry photo 3')
  await expect(button(page, 'Retry photo 3')).toHaveCount(0)
  await expect(shown(page, /^\d+%$/)).toHaveCount(2)
  await upload.release()
  await expect(shown(page, /^\d+%$/)).toHaveCount(0)
  await expect(button(page, 'Remove photo 3')).toBeVisible()
})
