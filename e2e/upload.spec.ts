import { expect } from '@playwright/test'
import { feedcategoriesApi } from '@/core/api/endpoints'
import { questionOnReload, test } from './harness'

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
  const sent = page.waitForRequest(address)
  await page.getByLabel('Retry', { exact: true }).first().click()
  const names = (await sent).postData()?.match(/(?<=name=")\w+/g)
  expect(names?.sort()).toEqual(['access_token', 'post_id', 'post_type', 'user_id'])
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
