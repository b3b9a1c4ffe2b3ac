import { join } from 'node:path'
import type { Page } from '@playwright/test'
import { authApi, followApi } from '@/core/api/endpoints'
import { emailOf, people } from '../server/features/accounts/demoPeople'
import { photoFolder } from '../server/storage/neighbourhood'
import { swipe } from './gestures'
import { expect, expectAccessible, holdRequests, loseNextAnswer, press, test, toast } from './harness'
import { button, dialog, field, shown } from './locators'
import { codeAfter, logIn } from './steps/loginPage'

async function openProfile(page: Page) {
  await press(page, 'Open menu')
  await press(page, 'Profile')
}

const refuseNext = (page: Page, path: string, message: string) =>
  page.route(`**${path}`, (route) => route.fulfill({ json: { status: false, message, data: [] } }), { times: 1 })

/** With the repetition that follows by itself. */
const loseNext = (page: Page, path: string) => page.route(`**${path}`, (route) => route.abort(), { times: 2 })

const title = (page: Page, name: string) => page.getByRole('heading', { name, exact: true, level: 1 })

/** What each tile leads to: the title of a screen, and something that Theo has there. */
const tiles: [tile: string, title: string, content: string | RegExp][] = [
  ['Your Events', 'Your Events', 'Glaze test evening'],
  ['Payments', 'Payout', 'Payout Details'],
  ['Orders', 'Orders & Listings', /^Paella pan/],
  ['Your Hub', 'Orders & Listings', /^Paella pan/],
  ['Go premium', 'Cancel Vicinora Premium', 'Free boost every 7 days'],
  ['Premium Tab', 'Premium Tab', 'Active'],
  ['Inquiry', 'Contact us', /Lucia Ferraro/],
  ['Your Offers', 'Chats', /^Clay honey jar/],
  ['My Posts', 'My Posts', 'Mugs for cold hands'],
  ['Manage Deals', 'Manage Deals', 'Throw your first bowl'],
  ['Saved list', 'Saved', 'PRODUCTS'],
  ['Sell & purchase', 'Orders & Listings', /^Paella pan/],
  ['Your Job', 'Your Job', 'Kiln assistant'],
  ['Your Community', 'Your Communities', 'Maplewood Makers'],
  ['Push', 'Chats', 'Someone saved your teapot'],
  ['Help', 'Help', 'Cancelling An Order'],
  ['F.A.Q.', 'Frequently asked questions', /What does it cost to sell/],
  ['About Vicinora', 'About Vicinora', /Most of what we need/],
  ['Reset Password', 'Change password', 'Reset Password'],
]

test('each tile opens its screen with what is the user’s, and Back returns to the profile', async ({
  page,
  signIn,
}) => {
  test.slow()
  await signIn('theo')
  await openProfile(page)
  await expectAccessible(page)
  for (const [tile, screen, content] of tiles) {
    await press(page, tile)
    await expect(title(page, screen)).toBeVisible()
    await expect(shown(page, content).first()).toBeVisible()
    await press(page, 'Back')
    await expect(title(page, people.theo.first_name)).toBeVisible()
  }
  await press(page, 'Email')
  await expect(toast(page)).toHaveText('Not available.')
  await press(page, 'Back')
  await expect(button(page, 'Open menu')).toBeVisible()
})

test('"Premium Tab" shows those without a membership what it is good for', async ({ page, signIn }) => {
  await signIn('ben')
  await openProfile(page)
  await press(page, 'Premium Tab')
  await expect(dialog(page, 'Personalized Tab Benefits')).toBeVisible()
})

/** How far a pop-up can slip sideways. Its content should be no wider than it is. */
const sidewaysRoom = (page: Page) =>
  dialog(page)
    .locator('div')
    .evaluateAll((boxes) => {
      const scrollers = boxes.filter((box) => getComputedStyle(box).overflowX !== 'visible')
      return Math.max(...scrollers.map((box) => box.scrollWidth - box.clientWidth))
    })

test('saved links show on the store page, and what was typed stays until it is saved', async ({ page, signIn }) => {
  await signIn('theo')
  await openProfile(page)
  const logo = (name: string) => page.getByRole('link', { name, exact: true }).filter({ visible: true })
  await expect(logo('TikTok')).toBeDisabled()

  await press(page, 'Add: social media')
  await field(page, 'Tiktok profile').fill('clay')
  await press(page, 'Submit')
  await expect(toast(page)).toHaveText('Enter valid tiktok link.')
  expect(await sidewaysRoom(page)).toBe(0)
  await press(page, 'Close')
  await expect(logo('TikTok')).toBeDisabled()
  await press(page, 'Add: social media')
  await expect(field(page, 'Tiktok profile')).toHaveValue('clay')
  await field(page, 'Tiktok profile').fill('www.tiktok.example/clay')
  await refuseNext(page, authApi.SET_SOCIAL_MEDIA, 'Not now.')
  await press(page, 'Submit')
  await expect(toast(page)).toHaveText('Not now.')
  await expect(field(page, 'Tiktok profile')).toHaveValue('www.tiktok.example/clay')
  await press(page, 'Submit')
  await expect(dialog(page)).toHaveCount(0)
  await expect(logo('TikTok')).toBeEnabled()

  await press(page, 'Back')
  await press(page, 'Open menu')
  await press(page, 'Your store page')
  await expect(logo('TikTok')).toBeVisible()
})

test('a switch moves back when it is refused, and without pushes none arrives', async ({ page, signIn, backend }) => {
  await signIn('theo')
  await openProfile(page)
  const [email, push] = ['Email', 'Push'].map((name) => page.getByRole('switch', { name: `${name} notifications` }))
  await refuseNext(page, authApi.EMAIL_NOTIFCATION_UPDATE, 'Not now.')
  await push!.click()
  await expect(toast(page)).toHaveText('Not now.')
  await expect(push!).toBeChecked()

  await push!.click()
  await email!.click()
  await expect
    .poll(() => backend.db.get(`SELECT notification, email_setting FROM user WHERE user_id = '101'`))
    .toEqual({ notification: '0', email_setting: '0' })
  await backend.post(followApi.ADD_FOLLOW, { ...backend.signIn('ben'), follow_user_id: people.theo.user_id })
  expect(backend.outbox.list()).toEqual([])

  await page.reload()
  await openProfile(page)
  await expect(button(page, '11 Followers')).toBeVisible()
  await expect(push!).not.toBeChecked()
  await expect(email!).not.toBeChecked()
})

test('a new picture, name and about text show in profile, feed, menu and store, and what fails keeps them', async ({
  page,
  signIn,
  backend,
}) => {
  backend.db.run("UPDATE post SET user_id = ? WHERE name LIKE 'The kiln is open%'", people.amara.user_id)
  await signIn('amara')
  const ownPost = page.getByRole('button', { name: /^Amara Reyes/ })
  await expect(ownPost).toHaveText(/^Amara Reyes(?! Soto)/)
  await openProfile(page)
  await press(page, 'Your Store')
  await expectAccessible(page)
  await field(page, 'Name').fill('Amara Reyes Soto')
  await field(page, 'About').fill('Sunflowers, mostly.')
  await press(page, 'Change picture')
  const chooser = page.waitForEvent('filechooser')
  await press(page, 'Gallery')
  await (await chooser).setFiles(join(photoFolder, 'products/mixing-bowl.webp'))
  await expect(dialog(page)).toHaveCount(0)
  const picture = button(page, 'Change picture').locator('img')
  await expect(picture).toHaveAttribute('src', /^blob:/)

  await loseNext(page, authApi.EDIT_PROFILE)
  await press(page, 'Save changes')
  await expect(toast(page)).toBeVisible()
  await expect(field(page, 'Name')).toHaveValue('Amara Reyes Soto')

  await refuseNext(page, authApi.EDIT_PROFILE_IMAGE, 'This picture can’t be used.')
  await press(page, 'Save changes')
  await expect(toast(page)).toHaveText('This picture can’t be used.')
  await expect(picture).toHaveAttribute('src', /^blob:/)
  await expect(field(page, 'About')).toHaveValue('Sunflowers, mostly.')

  await press(page, 'Save changes')
  await expect(title(page, 'Amara Reyes Soto')).toBeVisible()
  await press(page, 'Back')
  await expect(ownPost).toHaveText(/^Amara Reyes Soto/)
  await press(page, 'Open menu')
  await expect(button(page, 'Your store page')).toContainText('Amara Reyes Soto')
  await press(page, 'Your store page')
  await expect(title(page, 'Amara Reyes Soto')).toBeVisible()
  await expect(shown(page, 'Sunflowers, mostly.').first()).toBeVisible()
})

test('a new address counts once its code was entered, and then opens the account', async ({
  page,
  signIn,
  backend,
}) => {
  const address = 'amara@new.example'
  await signIn('amara')
  await openProfile(page)
  await press(page, 'Your Store')
  await field(page, 'About').fill('Sunflowers')
  await press(page, 'Change email')
  await press(page, 'Apply')
  await expect(toast(page)).toHaveText('Email cannot be empty.')
  await press(page, 'Close')
  await expect(toast(page)).toHaveCount(0)
  await press(page, 'Change email')
  await field(page, 'Enter Email').fill(emailOf('theo'))
  await press(page, 'Apply')
  await expect(toast(page)).toHaveText('Email already registered. Please continue with login.')
  await expect(field(page, 'Enter Email')).toHaveValue(emailOf('theo'))
  await expectAccessible(page)

  await field(page, 'Enter Email').fill(address)
  await press(page, 'Apply')
  await expect(shown(page, 'Enter Code Received')).toBeVisible()
  expect(backend.outbox.list()).toHaveLength(1)
  await press(page, 'Back')
  await expect(field(page, 'About')).toHaveValue('Sunflowers')
  await press(page, 'Change email')
  const code = await codeAfter(page, 'Apply', backend, address)
  await page.getByLabel('Code', { exact: true }).fill(code)
  await expect(field(page, 'About')).toHaveValue('Sunflowers')
  await press(page, 'Save changes')
  await expect(title(page, people.amara.first_name)).toBeVisible()

  await press(page, 'Logout')
  await press(page, 'YES')
  await press(page, 'Login')
  await logIn(page, address, people.amara.password)
  await expect(button(page, 'Open menu')).toBeVisible()
})

test('a swipe from the right edge opens the menu, and a tap there reaches the page', async ({ page, signIn }) => {
  await signIn('theo')
  await openProfile(page)
  const code = (await button(page, 'QR code').boundingBox())!
  await page.touchscreen.tap(code.x + code.width - 4, code.y + code.height / 2)
  await expect(title(page, 'QR Code')).toBeVisible()
  await press(page, 'Back')
  await expect(title(page, people.theo.first_name)).toBeVisible()
  await swipe(page, [385, 400], [300, 410])
  await expect(dialog(page, 'Menu')).toBeVisible()
})

test('closing the pop-up calls a new address off, whose code is still being sent', async ({ page, signIn }) => {
  await signIn('amara')
  await openProfile(page)
  await press(page, 'Your Store')
  await press(page, 'Change email')
  await field(page, 'Enter Email').fill('amara@new.example')
  const sending = await holdRequests(page, authApi.SEND_NEW_EMAIL_OTP)
  await press(page, 'Apply')
  await expect.poll(sending.count).toBe(1)
  await press(page, 'Close')
  await expect(dialog(page)).toHaveCount(0)
  await sending.release()
  await press(page, 'Change picture')
  await press(page, 'Close')
  await expect(dialog(page)).toHaveCount(0)
  await press(page, 'Back')
  await expect(title(page, people.amara.first_name)).toBeVisible()
})

test('a deletion logs its owner out once it is done, although its answer is lost', async ({ page, signIn }) => {
  await signIn('ben')
  await openProfile(page)
  await press(page, 'Delete Account')
  await expectAccessible(page)
  await loseNext(page, authApi.DELETEACCOUNT)
  await press(page, 'Delete')
  await expect(toast(page)).toHaveText('Network error.')
  await expect(title(page, people.ben.first_name)).toBeVisible()

  await press(page, 'Delete Account')
  await loseNextAnswer(page, authApi.DELETEACCOUNT)
  await press(page, 'Delete')
  await expect(button(page, 'Sign up')).toBeVisible()
})
