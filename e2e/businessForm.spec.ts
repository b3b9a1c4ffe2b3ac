import { join } from 'node:path'
import type { Page } from '@playwright/test'
import { BusinessApi } from '@/core/api/endpoints'
import type { StoredPage } from '../server/features/business/pages'
import { photoFolder } from '../server/storage/neighbourhood'
import { expect, expectAccessible, openRoute, openTab, press, test, toast } from './harness'
import { button, control, dialog, field, group, heading, shown } from './locators'
import { lossesToTell, setTime } from './phones'

const title = 'Create your page'

async function choosePicture(page: Page, file: string) {
  await press(page, 'Change picture')
  const chooser = page.waitForEvent('filechooser')
  await press(page, 'Gallery')
  await (await chooser).setFiles(join(photoFolder, file))
  await expect(page.getByRole('img', { name: 'Picture of your page' })).toBeVisible()
}

/** Each way to leave the form asks first, and "Cancel" stays. */
async function triesToLeave(page: Page, leave: () => Promise<unknown>) {
  await leave()
  await expect(dialog(page, 'Discard')).toBeVisible()
  await dialog(page).getByRole('button', { name: 'Cancel' }).click()
  await expect(dialog(page)).toHaveCount(0)
  await expect(heading(page, title)).toBeVisible()
}

test('Ben makes a page with all that it can hold, looks at it as others see it, and saves it again unchanged', async ({
  page,
  signIn,
  backend,
  secondBrowser,
}) => {
  test.slow()
  const pages = () => backend.db.all<StoredPage>(`SELECT * FROM shop WHERE user_id = '103'`)
  const today = await page.evaluate(() => new Date().toLocaleDateString('en-US', { weekday: 'long' }))
  const otherDay = today === 'Sunday' ? 'Monday' : 'Sunday'

  await signIn('ben')
  await press(page, 'Create')
  await press(page, 'Add Business')
  await expect(shown(page, 'Maplewood, NJ')).toBeVisible()
  await expectAccessible(page)
  await press(page, 'Submit')
  await expect(toast(page)).toHaveText('Business Name cannot be empty')

  await field(page, 'Business Name*').fill('Okafor Repairs')
  await triesToLeave(page, () => press(page, 'Back'))
  await triesToLeave(page, () => page.goBack())

  await choosePicture(page, 'shops/bike-shop.webp')
  for (const category of ['Bikes & Sports', 'Home Services']) {
    await page.getByRole('button', { name: /Select Category/ }).click()
    await press(page, category)
  }
  await expect(shown(page, 'Select Category (2 Selected)')).toBeVisible()
  await press(page, 'Select Business Type')
  await control(page, 'radio', 'Physical location').click()
  await expect(dialog(page)).toHaveCount(0)
  await field(page, 'Address').fill('4 Sloan St')
  await field(page, 'Zipcode').fill('07079')
  await expect(shown(page, 'South Orange, NJ')).toBeVisible()
  await field(page, 'Website').fill('www.repairs.example')
  await control(page, 'radio', 'Business').click()

  await press(page, 'Social Media')
  await field(page, 'Facebook page').fill('repairs')
  await expectAccessible(page)
  await press(page, 'Done')
  await expect(toast(page)).toHaveText('Enter valid facebook link.')
  await field(page, 'Facebook page').fill('www.facebook.example/repairs')
  await press(page, 'Done')
  await expect(dialog(page)).toHaveCount(0)
  await press(page, 'Social Media')
  await field(page, 'Facebook page').fill('Typed, and not kept')
  await press(page, 'Close')
  await expect(dialog(page)).toHaveCount(0)
  await press(page, 'Social Media')
  await expect(field(page, 'Facebook page')).toHaveValue('www.facebook.example/repairs')
  await press(page, 'Close')
  await expect(dialog(page)).toHaveCount(0)

  await press(page, 'Contact')
  await field(page, 'Phone No').focus()
  await page.keyboard.insertText('(973) 555-0103')
  await expect(field(page, 'Phone No')).toHaveValue('9735550103')
  await press(page, 'Done')
  await expect(dialog(page)).toHaveCount(0)
  await press(page, 'Contact')
  await field(page, 'Phone No').fill('1')
  await page.goBack()
  await press(page, 'About')
  await field(page, 'About Store').fill('I mend what others throw away.')
  await field(page, 'About Store').press('Enter')
  await expect(field(page, 'About Store')).toHaveValue('I mend what others throw away.')
  await press(page, 'Save')
  await press(page, 'About')
  await field(page, 'About Store').fill('Typed, and not kept')
  await press(page, 'Close')

  await press(page, 'Timing')
  const hours = group(page, today)
  await hours.getByRole('switch', { name: 'Open' }).click()
  await press(page, 'Save')
  await expect(toast(page)).toHaveText(`Please fill in all time slots for ${today}.`)
  await setTime(hours.getByLabel('Open Time'), '09:00')
  await setTime(hours.getByLabel('Close Time'), '12:30')
  await press(page, `Add hours on ${today}`)
  await setTime(hours.getByLabel('Open Time').last(), '14:00')
  await setTime(hours.getByLabel('Close Time').last(), '18:00')
  await group(page, otherDay).getByRole('checkbox', { name: 'Open 24 hour' }).click()
  await expectAccessible(page)
  await press(page, 'Save')

  await press(page, 'Your public page')
  await expect(shown(page, 'I mend what others throw away.')).toBeVisible()
  await expect(page.getByRole('link', { name: 'Facebook' })).toBeVisible()
  await press(page, 'Back')
  await expect(field(page, 'Business Name*')).toHaveValue('Okafor Repairs')
  expect(pages()).toEqual([])

  await button(page, 'Submit').dblclick()
  await expect(toast(page)).toHaveText(/^Congratulations, your business listing is pending review/)
  await expect(heading(page, 'Pages')).toBeVisible()
  const [saved] = pages()
  expect(pages()).toHaveLength(1)
  expect(saved).toMatchObject({
    shop_name: 'Okafor Repairs',
    zipcode: '07079',
    facebook_link: 'www.facebook.example/repairs',
    phone_no: '9735550103',
    profile: expect.stringMatching(/\.jpg$/),
  })

  const amara = await secondBrowser('amara')
  await openTab(amara, 'Pages')
  await field(amara, 'Search for pages').fill('okafor')
  await field(amara, 'Search for pages').press('Enter')
  for (const period of ['09:00 AM-12:30 PM', '02:00 PM-06:00 PM']) await expect(shown(amara, period)).toBeVisible()

  // Nothing of it is lost when it is only looked at and sent again, and nothing is asked when it is left untouched.
  await press(page, 'Create Page')
  await expect(shown(page, 'Approved')).toBeVisible()
  await press(page, 'Back')
  await expect(heading(page, 'Pages')).toBeVisible()
  await press(page, 'Create Page')
  const answer = page.waitForResponse(`**${BusinessApi.EDIT_BUSINESS}`)
  await press(page, 'Submit')
  await answer
  await expect(heading(page, 'Pages')).toBeVisible()
  expect(pages()).toEqual([saved])
})

test('a guest logs in first, and a page that can’t be loaded is no new page', async ({ page, visit, signIn }) => {
  await visit()
  await openRoute(page, 'AddBussiness')
  await expect(button(page, 'Login')).toBeVisible()

  await signIn('theo')
  await page.route(`**${BusinessApi.USER_BUSINESS}`, (route) => route.abort(), { times: lossesToTell() })
  await openRoute(page, 'AddBussiness')
  await expect(field(page, 'Business Name*')).toHaveValue('Lindqvist Stoneware')
  await expect(shown(page, 'Maplewood, NJ')).toBeVisible()

  // The email is checked with the whole page, and its error leads to where it stands.
  await press(page, 'Contact')
  await field(page, 'Email address').fill('theo@home')
  await press(page, 'Done')
  await press(page, 'Submit')
  await expect(toast(page)).toHaveText('Enter valid email address.')
  await press(page, 'Contact')
  await expect(field(page, 'Email address')).toHaveAccessibleDescription('Enter valid email address.')
  await expect(field(page, 'Email address')).toBeFocused()
  await field(page, 'Email address').fill('theo@home.example')
  await expect(field(page, 'Email address')).toHaveAccessibleDescription('')
  await press(page, 'Done')

  await field(page, 'Website').fill('stoneware')
  await press(page, 'Back')
  await press(page, 'OK')
  await expect(heading(page, title)).toHaveCount(0)
  await openRoute(page, 'AddBussiness')
  await expect(field(page, 'Website')).toHaveValue('https://lindqviststoneware.example')
})
