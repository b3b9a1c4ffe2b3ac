import type { Page } from '@playwright/test'
import { expect, expectAccessible, holdRequests, openTab, press, test, toast } from './harness'
import { onPhone } from './phones'
import { recordRequests } from './recordRequests'
import { logInAs } from './steps/loginPage'

const zipcode = (page: Page) => page.getByLabel('Zipcode')
const range = (page: Page) => page.getByRole('slider', { name: 'Range' })

test('guests are asked for a zip code once', async ({ page, backend }) => {
  await page.goto('/')
  await press(page, 'Back')
  await expect(toast(page)).toHaveText('Zipcode cannot be empty.')
  await expectAccessible(page)

  await zipcode(page).fill('78701')
  await expect(page.getByText('Austin, TX')).toBeVisible()
  await press(page, 'Save Location')
  await expect(page.getByRole('button', { name: 'Austin, TX 78701' })).toBeVisible()
  await expect.poll(() => backend.db.get('SELECT 1 FROM guest_device WHERE zipcode = ?', '78701')).toBeTruthy()

  await page.reload()
  await expect(page.getByRole('button', { name: 'Austin, TX 78701' })).toBeVisible()
})

test('users change their place and radius and return to the previous screen', async ({ page, signIn, backend }) => {
  await signIn('amara')
  await press(page, 'Maplewood, NJ 07040')
  await zipcode(page).fill('78701')
  await press(page, 'Save Location')

  await press(page, 'Austin, TX 78701')
  await expect(range(page)).toHaveAttribute('aria-valuenow', '100')
  const line = (await range(page).boundingBox())!
  await page.touchscreen.tap(line.x + 2, line.y + line.height / 2)
  await expect(range(page)).toHaveAttribute('aria-valuenow', '5')
  await range(page).press('ArrowRight')
  await expect(page.getByText('6 miles')).toBeVisible()
  await page.mouse.move(line.x + 12, line.y + 20)
  await page.mouse.down()
  await page.mouse.move(line.x + line.width / 2, line.y + 20)
  await page.mouse.up()
  await expect(page.getByText('53 miles')).toBeVisible()

  await zipcode(page).fill('60601')
  await press(page, 'Save Location')
  await press(page, 'Chicago, IL 60601')
  await expect(range(page)).toHaveAttribute('aria-valuenow', '53')
  await expect.poll(() => backend.db.get('SELECT 1 FROM user WHERE zipcode = ?', '60601')).toBeTruthy()
})

test('an unknown zip code is not saved and can be corrected', async ({ page }) => {
  await page.goto('/')
  await zipcode(page).fill('00000')
  await press(page, 'Save Location')
  await expect(zipcode(page)).toBeFocused()
  await expect(zipcode(page)).toHaveValue('00000')
  await expect(zipcode(page)).toHaveAccessibleDescription('Enter valid zipcode.')
  await press(page, 'Back')
  await expect(page.getByText('Please save location.')).toBeVisible()

  await zipcode(page).fill('78701')
  await press(page, 'Save Location')
  await expect(page.getByRole('button', { name: 'Austin, TX 78701' })).toBeVisible()
})

test('the position fills in the zip code, and leaves alone what is typed meanwhile', async ({ page, context }) => {
  await context.grantPermissions(['geolocation'])
  await context.setGeolocation({ latitude: 30.27, longitude: -97.74 })
  await page.goto('/')
  await press(page, 'Get My Location')
  await expect(zipcode(page)).toHaveValue('78701')
  const places = await holdRequests(page, '/maps/api/geocode/json?*')
  await press(page, 'Get My Location')
  await zipcode(page).fill('07040')
  await places.release()
  await press(page, 'Save Location')
  await expect(page.getByRole('button', { name: 'Maplewood, NJ 07040' })).toBeVisible()
})

test('a zip code can be entered if the position is denied or unavailable', async ({ page, context }) => {
  await page.goto('/')
  await press(page, 'Get My Location')
  const popUp = page.getByRole('alertdialog', { name: 'Enable Location' })
  await expect(popUp.getByRole('button')).toHaveText([...(onPhone() ? ['Go to Settings'] : []), 'Not Now'])
  await press(page, 'Not Now')
  await expect(popUp).toBeHidden()

  await context.grantPermissions(['geolocation'])
  await context.setGeolocation(null)
  await press(page, 'Get My Location')
  await zipcode(page).fill('78701')
  await press(page, 'Save Location')
  await expect(page.getByRole('button', { name: 'Austin, TX 78701' })).toBeVisible()
})

test('a position abroad leaves the zip code to the person', async ({ page, context }) => {
  await context.grantPermissions(['geolocation'])
  await context.setGeolocation({ latitude: 52.52, longitude: 13.4 })
  await page.goto('/')
  await press(page, 'Get My Location')
  await expect(toast(page)).toHaveText('No zip code was found for your position.')
})

test('the whole form shows below its picture on the smallest phone', async ({ page }) => {
  // Those with a notch or three buttons are longer.
  await page.setViewportSize(onPhone() ? { width: 360, height: 667 } : { width: 320, height: 568 })
  await page.goto('/')
  for (const part of [page.getByRole('img', { name: 'Vicinora' }), page.getByText('Get My Location'), range(page)]) {
    await expect(part).toBeInViewport({ ratio: 0.95 })
  }
})

test('a login keeps the place that was chosen, and the account follows', async ({ page, backend }) => {
  await page.goto('/')
  await zipcode(page).fill('37064')
  await press(page, 'Save Location')
  const asked = recordRequests(page, /getStory|allEvent/)
  await press(page, 'Log in')
  await logInAs(page, 'amara')
  await expect.poll(() => backend.db.get("SELECT 1 FROM user WHERE zipcode = '37064'")).toBeTruthy()
  await openTab(page, 'Event')
  await expect(page.getByRole('button', { name: 'Franklin, TN 37064' })).toBeVisible()
  expect(new Set(asked.map((fields) => fields.zipcode))).toEqual(new Set(['37064']))
})
