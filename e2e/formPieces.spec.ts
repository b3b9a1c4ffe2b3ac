import type { Page } from '@playwright/test'
import { locationApi, productApi } from '@/core/api/endpoints'
import { idOfThing } from '../server/features/product/demo/demoProducts'
import { expect, expectAccessible, holdRequests, openRoute, press, test, toast } from './harness'
import { dialog, shown } from './locators'
import { onlyInBrowsers } from './phones'
import { recordRequests } from './recordRequests'

const dialogButton = (page: Page, name: string) => dialog(page).getByRole('button', { name, exact: true })

test('a category is searched and picked, and its fee is told to whoever would pay it', async ({ page, signIn }) => {
  await signIn('ben', '/components/categories')
  const search = dialog(page).getByLabel('Search ..')

  await press(page, 'Category filter')
  await expect(dialogButton(page, 'Books')).toHaveAttribute('aria-pressed', 'true')
  await expectAccessible(page)
  await search.fill('boats')
  await expect(dialog(page)).toContainText('No Category found.')
  await search.fill('USI')
  await dialogButton(page, 'Music').click()
  await expect(dialog(page)).toBeHidden()

  await press(page, 'Category filter')
  await expect(search).toHaveValue('')
  await dialogButton(page, 'RESET').click()
  await expect(dialog(page)).toBeHidden()

  await press(page, 'Category with fees')
  await expect(dialogButton(page, 'Music, Premium, $ 4.99')).toHaveAttribute('aria-pressed', 'false')
  await search.fill('mu')
  await dialogButton(page, 'Close').click()
  await press(page, 'Category with fees')
  await expect(search).toHaveValue('mu')

  await signIn('theo', '/components/categories')
  await press(page, 'Category with fees')
  await expect(dialogButton(page, 'Music, Premium')).toBeVisible()
})

const lateChoices = {
  categories: {
    path: productApi.SELLER_STORE_CATEGORIES_LIST,
    form: 'AddBussiness',
    steps: ['Select Category'],
    choice: 'Home Services',
  },
  countries: {
    path: locationApi.COUNTRY_LIST,
    form: 'CommunityCategory',
    steps: ['Music', 'Privacy Policy', 'Location*'],
    choice: 'United States',
  },
} as const

for (const [name, { path, form, steps, choice }] of Object.entries(lateChoices)) {
  test(`${name} that are still on their way are awaited, and not said to be none`, async ({ page, signIn }) => {
    await signIn('ben')
    const late = await holdRequests(page, path)
    await openRoute(page, form)
    for (const step of steps) await press(page, step)
    await expect(dialog(page).getByRole('progressbar')).toBeVisible()
    await late.release()
    await expect(shown(dialog(page), choice)).toBeVisible()
  })
}

test('a zip code’s place follows the code, and only a refusal makes it unknown', async ({ page, visit }) => {
  const path = locationApi.VERIFY_ZIPCODE
  const asked = await holdRequests(page, path)
  await visit('/components/accounts')
  const zipcode = page.getByLabel('Zipcode', { exact: true })
  await zipcode.waitFor()
  await expect(zipcode).toHaveValue('07040')
  expect(asked.count()).toBe(0)

  await zipcode.fill('07042')
  await expect(page.getByText('No place: busy')).toBeVisible()
  await zipcode.fill('0704')
  await asked.release()
  await expect(page.getByText('No place: idle')).toBeVisible()

  await page.route(`**${path}`, (route) => route.abort())
  await zipcode.fill('07079')
  await expect(toast(page)).toHaveText('Network error.')
  await expect(zipcode).toHaveValue('07079')
  await page.unroute(`**${path}`)
  await zipcode.press('Enter')
  await expect(page.getByText('South Orange, NJ')).toBeVisible()

  await zipcode.fill('00000')
  await expect(toast(page)).toHaveText('Please enter valid zipcode')
  await expect(zipcode).toHaveValue('')

  await zipcode.fill('070')
  await zipcode.press('Enter')
  await expect(zipcode).toHaveValue('')
})

test('a zip code is pasted with what stands around it, and edited in its middle', async ({ page, visit }) => {
  const asked = recordRequests(page, new RegExp(locationApi.VERIFY_ZIPCODE))
  await visit('/components/accounts')
  const zipcode = page.getByLabel('Zipcode', { exact: true })
  await zipcode.fill(' 07042-1234')
  await expect(page.getByText('Montclair, NJ')).toBeVisible()

  await zipcode.press('Home')
  await zipcode.press('ArrowRight')
  await zipcode.pressSequentially('9x')
  await expect(zipcode).toHaveValue('07042')
  await zipcode.press('Delete')
  await zipcode.pressSequentially('x8')
  await expect(zipcode).toHaveValue('08042')
  expect(asked.map(({ zipcode }) => zipcode)).toEqual(['07042', '08042'])
})

test('a place that arrives late leaves the keyboard to the next field', async ({ page, visit }) => {
  const asked = await holdRequests(page, locationApi.VERIFY_ZIPCODE)
  await visit('/components')
  const next = page.getByRole('textbox', { name: 'Write a comment' }).first()
  await page.getByLabel('Zipcode', { exact: true }).fill('07079')
  await next.focus()
  await asked.release()
  await expect(page.getByText('South Orange, NJ')).toBeVisible()
  await expect(next).toBeFocused()
})

test('a host writes questions, which outlive being switched off', async ({ page, visit }) => {
  await visit('/components/questions')
  const question = (number: number) => page.getByRole('textbox', { name: `Question ${number}` })
  const ofCommunity = page.getByRole('switch', { name: 'Questionnaire' }).last()
  const save = page.getByRole('heading', { name: 'QuestionEditor of a community' }).locator('..').getByLabel('Save')

  await ofCommunity.click()
  await question(1).fill('Who?')
  await press(page, 'Add Question')
  await press(page, 'Add Question')
  await question(3).fill('Why?')
  await save.click()
  await expect(toast(page)).toHaveText('All fields must be filled.')
  await expect(question(2)).toBeFocused()

  await expect(page.getByLabel('Remove Question 1')).toHaveCount(0)
  await page.getByLabel('Remove Question 2').dblclick()
  await expect(question(2)).toHaveAttribute('aria-invalid', 'false')
  await ofCommunity.click()
  await expect(question(1)).toBeHidden()
  await ofCommunity.click()
  await save.click()
  await expect(toast(page)).toHaveText('Saved: Who? Why?')
})

test('required questions need an answer, which only the cross keeps', async ({ page, visit }) => {
  await visit('/components/questions')
  const craft = dialog(page).getByRole('textbox', { name: 'What do you make?' })
  const reopenAfter = async (name: string) => {
    await dialogButton(page, name).click()
    await expect(dialog(page)).toBeHidden()
    await press(page, 'Questions of a community')
  }

  await press(page, 'Questions of a community')
  await craft.fill('Lamps')
  await expectAccessible(page)
  await reopenAfter('Close')
  await expect(craft).toHaveValue('Lamps')
  await reopenAfter('Cancel')
  await expect(craft).toHaveValue('')

  await craft.fill('  ')
  await dialogButton(page, 'Join').click()
  await expect(toast(page)).toHaveText('Please fill all required fields!')
  await craft.fill('Quilts')
  await dialogButton(page, 'Join').click()
  await expect(page.getByText('1. Quilts')).toBeVisible()
  await expect(page.getByText('2. -')).toBeVisible()

  await expect(dialog(page)).toBeHidden()
  await press(page, 'Questions of a community')
  await expect(craft).toHaveValue('')
})

test('the digits of an Arabic keyboard make a code', async ({ page, visit }) => {
  await visit('/components/form')
  const code = page.getByLabel('Code', { exact: true })
  await code.fill('٠١٢٣')
  await expect(code).toHaveValue('0123')
})

test.describe('on a phone set to German', () => {
  test.use({ locale: 'de-DE' })

  test('the comma begins the cents', async ({ page, signIn }) => {
    await signIn('amara')
    await openRoute(page, 'MakeOffer', { product_id: idOfThing('stoneware-teapot') })
    const offer = page.getByPlaceholder('Offer Amount')
    await offer.pressSequentially('52,50')
    await expect(offer).toHaveValue('52.50')
  })
})

test('a date and a time are typed in one go', async ({ page, visit }) => {
  onlyInBrowsers('a field for dates')
  await visit('/components/fields')
  const moment = page.getByLabel('Date and time')
  await moment.focus()
  await page.keyboard.type('011520270730PM')
  await expect(moment).toHaveValue('2027-01-15T19:30')
})

test('a choice waits until its sheet stands still', async ({ page, visit }) => {
  onlyInBrowsers('frames that a page can hold up')
  await visit('/components/fields')
  // As on a busy phone, the sheet comes in jumps, and stands still between them.
  await page.evaluate(() => {
    window.requestAnimationFrame = (draw) => window.setTimeout(() => draw(performance.now()), 100)
  })
  for (const choice of ['Weekend', 'Day Shift', 'Weekend', 'Day Shift', 'Weekend', 'Day Shift']) {
    await page.getByRole('button', { name: /^Shift Type/ }).click()
    await page.getByRole('radio', { name: choice }).click({ delay: 150 })
    await expect(page.getByRole('button', { name: `Shift Type, ${choice}` })).toBeVisible()
  }
})
