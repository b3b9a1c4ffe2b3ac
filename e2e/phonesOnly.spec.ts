import type { Page } from '@playwright/test'
import { expect, openRoute, press, test, toast } from './harness'
import { button, dialog, group } from './locators'

test(
  'whoever pays with Apple Pay sees that it worked, and can go on',
  { tag: '@iphones' },
  async ({ page, signIn, backend }) => {
    await signIn('ben')
    await openRoute(page, 'Boost', { isFrom: '4', data: '103', price: '4.99', productName: 'Ben Okafor' })
    await press(page, 'Pay: Apple Pay')
    await expect(dialog(page)).toContainText('Your Item has been boosted.')
    expect(backend.chargesOf('ben')).toMatchObject([{ amount: 499 }])
    await press(page, 'Done')
    await press(page, 'Open menu')
    await expect(button(page, 'Profile')).toBeVisible()
  },
)

/** From now on, people don't let the app use something. */
const refuse = (page: Page, what: 'camera' | 'photos') => page.evaluate(`phone.refused.add('${what}')`)

/** Presses the button beside a refusal, which leads out of the app. */
async function openSettings(page: Page) {
  const settings = page.waitForEvent('popup')
  await toast(page).getByRole('button', { name: 'Settings' }).click()
  await (await settings).close()
}

test('whoever has refused the camera is led to the settings', { tag: '@phones' }, async ({ page, visit }) => {
  await visit('/components/media')
  await refuse(page, 'camera')
  await group(page, 'Photos only').getByLabel('Upload Image').click()
  await expect(async () => {
    // Android asks a second time.
    await press(page, 'Camera')
    await expect(toast(page)).toContainText('This app needs camera access', { timeout: 1000 })
  }).toPass()
  await openSettings(page)
})

test('whoever has refused the photos is led to the settings', { tag: '@iphones' }, async ({ page, visit }) => {
  await visit('/components/media')
  await refuse(page, 'photos')
  await group(page, 'Photos only').getByLabel('Upload Image').click()
  await expect(toast(page)).toContainText('enable photos access')
  await openSettings(page)
})
