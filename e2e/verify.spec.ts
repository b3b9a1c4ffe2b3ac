import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Page } from '@playwright/test'
import { authApi } from '@/core/api/endpoints'
import { portraits } from '../server/photos'
import { photoFolder } from '../server/storage/neighbourhood'
import { onlyInChromium } from './firefox'
import { expect, expectAccessible, loseNextAnswer, openRoute, press, test, toast } from './harness'
import { button, heading } from './locators'

/** Chooses a file where a phone would open its camera or gallery. */
async function choosePhoto(page: Page, control: string, name: string) {
  const chooser = page.waitForEvent('filechooser')
  await press(page, control)
  const buffer = readFileSync(join(photoFolder, portraits[17] ?? ''))
  await (await chooser).setFiles({ name, mimeType: 'image/webp', buffer })
}

test('Ben is verified: two photos that only the reviewer sees, and then the badge', async ({
  page,
  backend,
  signIn,
}) => {
  await signIn('ben')
  const openMenu = () => press(page, 'Open menu')
  await openMenu()
  await press(page, 'Join Provela')
  await expect(heading(page, 'Verify Your Identity')).toBeVisible()
  await press(page, 'Submit')
  await expect(toast(page)).toHaveText('Please upload your selfie image.')
  await expectAccessible(page)

  await choosePhoto(page, 'Add Selfie', 'me.webp')
  await expect(button(page, 'Add Selfie: change the photo')).toBeVisible()
  await press(page, 'Submit')
  await expect(toast(page)).toHaveText('Please upload government issued identity document.')
  await press(page, 'Add Document')
  await choosePhoto(page, 'Gallery', 'passport.webp')
  await expect(button(page, 'Add Document: change the photo')).toBeVisible()

  // A failure thanks nobody, and keeps the photos.
  await page.route(`**${authApi.PROVELA}`, (route) => route.abort(), { times: 1 })
  await press(page, 'Submit')
  await expect(toast(page)).toHaveText('Network error.')
  await expect(button(page, 'Add Selfie: change the photo')).toBeVisible()
  onlyInChromium('the fields of requests')
  // The photos arrive, and only the answer is lost. The state may come as a number.
  await page.route(`**${authApi.GET_PROFILE}`, async (route) => {
    const json = await (await route.fetch()).json()
    json.data.verified_provela &&= Number(json.data.verified_provela)
    await route.fulfill({ json })
  })
  await loseNextAnswer(page, authApi.PROVELA)
  await button(page, 'Submit').dblclick()
  await expect(toast(page)).toHaveText('Thank you. Provela verification will take up to 48 hours.')
  await expect(heading(page, 'Ben Okafor')).toBeVisible()

  // No way back leads to the form.
  await press(page, 'Back')
  await openMenu()
  await expect(button(page, 'Pending')).toBeVisible()
  await page.unrouteAll({ behavior: 'wait' })

  const reviewer = await page.context().newPage()
  await reviewer.goto('/console')
  await heading(reviewer, 'Reviewer').click()
  await heading(reviewer, 'Identity checks').click()
  const selfie = reviewer.getByRole('img', { name: 'Selfie of Ben Okafor' })
  await expect.poll(() => selfie.evaluate((picture: HTMLImageElement) => picture.naturalWidth)).toBeGreaterThan(0)
  await expectAccessible(reviewer)
  await reviewer.getByRole('combobox', { name: 'Accept an identity check' }).selectOption('Ben Okafor')
  await press(reviewer, 'Accept an identity check')
  await expect(selfie).toBeHidden()

  await press(page, 'Your store page')
  await expect(page.getByLabel('Verified', { exact: true }).filter({ visible: true }).first()).toBeVisible()
  await openRoute(page, 'profile')
  await expect(page.getByLabel('Verified', { exact: true }).filter({ visible: true })).toBeVisible()
})
