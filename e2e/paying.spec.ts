import type { Page } from '@playwright/test'
import { subscriptionApi } from '@/core/api/endpoints'
import { people, type Neighbour } from '../server/features/accounts/demoPeople'
import { rememberCard } from '../server/features/payments/cards'
import { demoCard } from '../server/features/payments/demoCards'
import { tillOf } from '../server/features/payments/till'
import type { TestBackend } from '../server/testing'
import { onlyInChromium } from './firefox'
import { expect, expectAccessible, loseNextAnswer, openRoute, press, test, toast } from './harness'
import { heading, shown } from './locators'
import { onPhone } from './phones'

const congratulations = 'Congratulations! You have successfully obtained Premium!'

const savedCard = (page: Page) => page.getByRole('checkbox', { name: 'Visa ending in 4242' })
const chargesOf = (backend: TestBackend, name: Neighbour) => backend.chargesOf(name).map(({ amount }) => amount)

async function typeCard(page: Page, number: string, code = '123') {
  await page.getByLabel('Card Holder Name').fill('Ben Okafor')
  await page.getByLabel('Card Number').fill(number)
  await page.getByLabel('MM/YY').pressSequentially('740')
  await page.getByLabel('CVV').fill(code)
  await page.getByLabel('ZipCode', { exact: true }).fill('07079')
}

async function openFromDrawer(page: Page, entry: string) {
  await openRoute(page, 'homeScreen')
  await press(page, 'Open menu')
  await press(page, entry)
}

/** The schedule's clock stands for all that is for members only. */
async function expectGate(page: Page, state: 'open' | 'shut') {
  await page.evaluate("RootNavigation.navigate('components')")
  // Its many scripts take a busy machine longer than an `expect` waits.
  await page.getByText('Edited, scheduled').waitFor()
  await expect(page.getByRole('button', { name: /^Schedule, / }).first()).toBeVisible({ visible: state === 'open' })
}

test('Ben goes premium with a new card and cancels, and his card is kept nowhere', async ({
  page,
  signIn,
  backend,
}) => {
  test.slow()
  onlyInChromium('the fields of requests')
  const seen: string[] = []
  page.on('console', (message) => seen.push(message.text()))
  page.on('request', (request) => {
    seen.push(request.url())
    if (!request.url().includes('/payments/v1/')) seen.push(request.postData() ?? '')
  })

  await signIn('ben')
  await openFromDrawer(page, 'Go Premium')
  await expect(page.getByText('$9.99/Month')).toBeVisible()
  // Every state that the store and the routes pass through, not only the last one.
  await page.evaluate(`
    states = new Set()
    store.subscribe(() => states.add(JSON.stringify(store.getState())))
    void navigationRef.addListener('state', () => states.add(JSON.stringify(navigationRef.getRootState())))`)
  await expectAccessible(page)
  await press(page, 'Go Premium')
  await press(page, 'Add new card')
  await typeCard(page, '4242424242424242', '864')
  await expect(page.getByLabel('Card Number')).toHaveValue('4242 4242 4242 4242')
  await expect(page.getByLabel('MM/YY')).toHaveValue('07/40')
  await expectAccessible(page)
  await press(page, 'Save')
  await expect(toast(page)).toHaveText(congratulations)
  await expect(heading(page, people.ben.first_name)).toBeVisible()
  expect(chargesOf(backend, 'ben')).toEqual([999])

  seen.push(await page.evaluate(() => JSON.stringify([localStorage, sessionStorage, history.state])))
  seen.push(...(await page.evaluate<string[]>('[...states]')))
  const tables = backend.db.all<{ name: string }>("SELECT name FROM sqlite_schema WHERE type = 'table'")
  const rows = tables.flatMap(({ name }) => backend.db.all(`SELECT * FROM "${name}"`))
  seen.push(JSON.stringify(rows, (_, value) => (value instanceof Uint8Array ? Buffer.from(value).toString() : value)))
  expect(seen.filter((text) => /(4242\W?){4}|"864"|^864\r?$/m.test(text))).toEqual([])

  await expectGate(page, 'open')
  await openFromDrawer(page, 'Premium')
  await expect(page.getByText(/^Expired premium : \d\d \w{3} \d{4}$/)).toBeVisible()
  await press(page, 'Cancel membership')
  await expect(toast(page)).toHaveText('Your Premium subscription has been successfully canceled.')
  // What he has paid for runs until its date, and he can join again meanwhile.
  await expectGate(page, 'open')
  await openFromDrawer(page, 'Premium')
  await expect(page.getByText(/^Expired premium : /)).toBeVisible()
  backend.db.run("UPDATE subscription SET period_end = '2020-01-01 00:00:00'")
  await openFromDrawer(page, 'Premium')
  await expect(heading(page, 'Join Vicinora Premium')).toBeVisible()
  await openFromDrawer(page, 'Go Premium')
  await expectGate(page, 'shut')
})

test('a mistyped number marks its field, and after a refusal Ben can choose another card', async ({
  page,
  signIn,
  backend,
}) => {
  test.slow()
  await signIn('ben')
  await openRoute(page, 'CustomTabForm')
  await press(page, 'Help')
  await expect(page.getByRole('dialog')).toContainText('for just $9.99/month.')
  await expectAccessible(page)
  await press(page, 'Go Premium')
  await expect(heading(page, 'Join Vicinora Premium')).toBeVisible()
  await press(page, 'Go Premium')
  await press(page, 'Add new card')
  await typeCard(page, '4242424242424241')
  await press(page, 'Save')
  await expect(toast(page)).toHaveText('Invalid Card.')
  await expect(page.getByLabel('Card Number')).toHaveAttribute('aria-invalid', 'true')
  // On phones the field is the provider's own.
  if (!onPhone()) await expect(page.getByLabel('Card Number')).toBeFocused()

  await page.getByLabel('Card Number').fill('4111111111111111')
  await press(page, 'Save')
  await expect(toast(page)).toContainText('Only test cards are taken here')

  await page.getByLabel('Card Number').fill('4000000000009995')
  await press(page, 'Save')
  await expect(toast(page)).toHaveText('Your card has insufficient funds.')
  await expect(heading(page, 'Join Vicinora Premium')).toBeVisible()
  expect(chargesOf(backend, 'ben')).toEqual([])

  await press(page, 'Go Premium')
  await press(page, 'Add new card')
  await typeCard(page, '5555555555554444')
  await press(page, 'Save')
  await expect(toast(page)).toHaveText(congratulations)
})

test('Amara’s saved card is charged once, in spite of a double tap and a lost answer', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn('amara')
  await openRoute(page, 'GoPremium')
  await press(page, 'Go Premium')
  await expect(savedCard(page)).toBeVisible()
  await press(page, 'Save')
  await expect(toast(page)).toHaveText('Select a payment method.')
  await savedCard(page).click()
  await expectAccessible(page)
  await press(page, 'Save')
  await expect(heading(page, 'Join Vicinora Premium')).toBeVisible()
  await page.getByRole('button', { name: 'Card Details: Visa ending in 4242' }).click()
  await expect(savedCard(page)).toBeChecked()
  await press(page, 'Add new card')
  await expect(page.getByRole('checkbox', { name: 'Remember card' })).toBeHidden()
  await press(page, 'Back')
  await press(page, 'Back')
  await expect(page.getByRole('button', { name: 'Card Details: Visa ending in 4242' })).toBeInViewport()
  expect(chargesOf(backend, 'amara')).toEqual([])

  await loseNextAnswer(page, subscriptionApi.CREATE_SUBSCRIPTION)
  await press(page, 'Go Premium')
  await expect(toast(page)).toHaveText('Network error.')
  expect(chargesOf(backend, 'amara')).toEqual([999])

  await page.getByRole('button', { name: 'Go Premium' }).dblclick()
  await expect(toast(page)).toHaveText(congratulations)
  expect(chargesOf(backend, 'amara')).toEqual([999])
})

test('the payment row shows what was chosen, and Back changes nothing', async ({ page, signIn }) => {
  test.slow()
  const chosen = page.getByRole('button', { name: /^Card Details: / })
  await signIn('amara', '/components/payments')
  await press(page, 'Add Card')
  await press(page, 'Add new card')
  await page.goBack()
  await expect(savedCard(page)).toBeVisible()
  await page.goBack()

  await press(page, 'Add Card')
  await press(page, 'Add new card')
  await expect(page.getByRole('checkbox', { name: 'Remember card' })).toBeChecked()
  await typeCard(page, '378282246310005', '1234')
  await page.goBack()
  await press(page, 'NO')
  await press(page, 'Save')
  await expect(chosen).toHaveText('Card DetailsBen OkaforXXXX XXXX XXXX 0005  07/40')

  await chosen.click()
  await press(page, 'Save')
  await expect(chosen).toContainText('0005')
  await chosen.click()
  await expect(shown(page, 'XXXX XXXX XXXX 0005')).toBeVisible()
  await savedCard(page).click()
  await press(page, 'Back')
  await expect(chosen).toHaveAccessibleName('Card Details: American Express ending in 0005')
})

test('a form that shows the saved card shows the new one once the profile names that', async ({
  page,
  signIn,
  backend,
}) => {
  const chosen = page.getByRole('button', { name: /^Card Details: / })
  await signIn('amara', '/components/payments')
  await press(page, 'Add Card')
  await savedCard(page).click()
  await press(page, 'Save')
  await expect(chosen).toHaveAccessibleName('Card Details: Visa ending in 4242')

  rememberCard(tillOf(backend.db), people.amara.user_id, demoCard(backend.db, '5555555555554444'))
  await openRoute(page, 'GoPremium')
  await expect(page.getByText('$9.99/Month')).toBeVisible()
  await press(page, 'Back')
  await expect(chosen).toHaveAccessibleName('Card Details: Mastercard ending in 4444')
})

test('a card screen that nobody waits for leaves by itself', async ({ page, signIn }) => {
  await signIn('amara')
  await openRoute(page, 'GoPremium')
  await expect(page.getByText('$9.99/Month')).toBeVisible()
  await openRoute(page, 'paymentModeScreen', { question: 'from before a reload' })
  // Playwright presses only what is in front, and then the card screen answers again.
  await press(page, 'Go Premium')
  await savedCard(page).click()
  await press(page, 'Save')
  await press(page, 'Go Premium')
  await expect(toast(page)).toHaveText(congratulations)
})
