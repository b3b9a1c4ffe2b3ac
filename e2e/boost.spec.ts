import { boostIsEnable, PremiumTabApi, subscriptionApi } from '@/core/api/endpoints'
import { people } from '../server/features/accounts/demoPeople'
import type { TestBackend } from '../server/testing'
import { onlyInChromium } from './firefox'
import { expect, expectAccessible, loseNextAnswer, openRoute, openTab, press, test, toast } from './harness'
import { dialog, shown, tiles } from './locators'
import { addCard, savedCard } from './steps/feePage'

test.use({ tab: 'Marketplace' })

const teapot = 'Hand-thrown stoneware teapot'
const honeyJar = 'Clay honey jar with dipper'

const boostsPaid = ({ db }: TestBackend, user_id: string) =>
  db.all(
    "SELECT name, amount FROM payment WHERE user_id = ? AND type IN ('boost', 'promotion') ORDER BY rowid",
    user_id,
  )

test('Theo boosts for free, pays for the second boost and promotes, and both lead Amara’s marketplace', async ({
  page,
  signIn,
  backend,
}) => {
  test.slow()
  await signIn('theo', '/components/boost')
  await press(page, `Boost: ${teapot}`)
  await expect(toast(page)).toHaveText('Your listing has been boosted.')

  await press(page, `Boost: ${teapot}`)
  await expect(dialog(page)).toContainText('$ 2.99')
  await expect(toast(page)).toContainText('You can boost for free again on ')
  await expectAccessible(page)
  await dialog(page).getByRole('button', { name: 'Boost', exact: true }).click()

  await expect(savedCard(page)).toBeVisible()
  // It would read like a payment that has failed.
  expect(await toast(page).count()).toBe(0)
  await expectAccessible(page)
  await press(page, 'Confirm Payment')
  await expect(toast(page)).toHaveText('Please select card or add card for checkout')
  await savedCard(page).click()
  await page.getByRole('button', { name: 'Confirm Payment' }).dblclick()
  await expect(dialog(page)).toContainText('Your Item has been boosted.')
  await press(page, 'Done')

  await press(page, `Promote: ${honeyJar}`)
  await dialog(page).getByRole('button', { name: 'Save' }).click()
  await expect(toast(page)).toHaveText('Please select promote option.')
  await dialog(page).getByRole('radio', { name: '7 Days, $7.99' }).click()
  await expectAccessible(page)
  await dialog(page).getByRole('button', { name: 'Save' }).click()
  await expect(shown(page, '$ 7.99')).toBeVisible()
  await savedCard(page).click()

  await loseNextAnswer(page, boostIsEnable.PAID_PROMOTE)
  await press(page, 'Confirm Payment')
  await expect(toast(page)).toHaveText('Network error.')
  await press(page, 'Confirm Payment')
  await expect(dialog(page)).toContainText('Your Item has been promoted.')
  expect(boostsPaid(backend, '101')).toEqual([
    { name: teapot, amount: 299 },
    { name: honeyJar, amount: 799 },
  ])

  await signIn('amara')
  await expect(tiles(page).nth(0)).toHaveAccessibleName(new RegExp(honeyJar))
  await expect(tiles(page).nth(1)).toHaveAccessibleName(new RegExp(teapot))
})

test('a payment whose answer was lost is asked about before another one, also after a reload', async ({
  page,
  signIn,
  backend,
}) => {
  async function pay() {
    await openRoute(page, 'Boost', { isFrom: '4', data: '102', price: '4.99' })
    await savedCard(page).click()
    await press(page, 'Confirm Payment')
  }
  await signIn('amara')
  await loseNextAnswer(page, boostIsEnable.PAID_BOOST)
  await pay()
  await expect(toast(page)).toHaveText('Network error.')
  await page.reload()
  await pay()
  await expect(dialog(page, 'Once more?')).toContainText('Your profile “Amara Reyes” has been boosted.')
  expect(boostsPaid(backend, '102')).toEqual([{ name: 'Amara Reyes', amount: 499 }])
})

test('a boost and Premium show the price that has changed', async ({ page, signIn }) => {
  const changed = 'The price has changed. Please check it and try again.'
  onlyInChromium('the fields of requests')
  let isOld = true
  await page.route(`**${subscriptionApi.GET_SUBSCRIPTION_PLAN}`, async (route) => {
    const json = await (await route.fetch()).json()
    if (isOld) json.data.subscription_price = '8.99'
    await route.fulfill({ json })
  })
  await signIn('amara')
  await openRoute(page, 'Boost', { isFrom: '4', data: '102', price: '3.99' })
  await savedCard(page).click()
  await press(page, 'Confirm Payment')
  await expect(toast(page)).toHaveText(changed)
  await expect(shown(page, '$ 4.99')).toBeVisible()

  await openRoute(page, 'GoPremium')
  await expect(shown(page, '$8.99/Month')).toBeVisible()
  isOld = false
  await press(page, 'Go Premium')
  await savedCard(page).click()
  await press(page, 'Save')
  await press(page, 'Go Premium')
  await expect(toast(page)).toHaveText(changed)
  await expect(shown(page, '$9.99/Month')).toBeVisible()
})

test('saving a new card pays at once, and after a refusal another can be added', async ({ page, signIn, backend }) => {
  await signIn('ben')
  await openRoute(page, 'Boost', { isFrom: '4', data: '103' })
  await expect(page.getByRole('button', { name: 'Confirm Payment' })).toBeDisabled()
  await page.goBack()
  await expect(page.getByRole('button', { name: 'Confirm Payment' })).toBeHidden()

  await openRoute(page, 'Boost', { isFrom: '4', data: '103', price: '4.99', productName: 'Ben Okafor' })
  await press(page, 'Confirm Payment')
  await expect(toast(page)).toHaveText('Please add a card for checkout.')
  await addCard(page, '4000000000009995')
  await expect(toast(page)).toContainText('insufficient funds')
  await expect(shown(page, 'XXXX XXXX XXXX 9995')).toBeVisible()
  await addCard(page, '4242424242424242')
  await expect(dialog(page)).toContainText('Your Item has been boosted.')
  expect(boostsPaid(backend, '103')).toEqual([{ name: 'Ben Okafor', amount: 499 }])
})

test('whoever has just become a member sees the crown on their posts', async ({ page, signIn, backend }) => {
  const { amara, ingrid } = people
  backend.db.run('UPDATE post SET user_id = ? WHERE user_id = ?', amara.user_id, ingrid.user_id)
  await signIn('amara')
  await openTab(page, 'Home')
  const post = page.getByRole('button', { name: /Amara Reyes/ }).filter({ visible: true })
  await expect(post.first()).toBeVisible()
  await expect(post.first().getByLabel('Premium')).toHaveCount(0)
  await openRoute(page, 'GoPremium')
  await press(page, 'Go Premium')
  await addCard(page, '5555555555554444')
  await expect(toast(page)).toContainText('successfully obtained Premium')
  await press(page, 'Back')
  await openTab(page, 'Home')
  await expect(post.first().getByLabel('Premium')).toBeVisible()
})

test('the question for a fee is answered to the form that asked, and every Back chooses nothing', async ({
  page,
  signIn,
}) => {
  test.slow()
  await signIn('amara', '/components/boost')
  await shown(page, 'Cars: not asked').waitFor()
  await page.evaluate(() => Reflect.get(globalThis, 'RootNavigation').push('components', { section: 'boost' }))
  await page.getByText('Cars: not asked').nth(1).waitFor()

  const waysBack = [() => press(page, 'Back'), () => page.goBack()]
  for (const goBack of waysBack) {
    await press(page, 'Pay for a share')
    await expect(shown(page, 'Community Share Pay')).toBeVisible()
    await savedCard(page).click()
    await goBack()
    await expect(shown(page, 'Saturday Market: nothing chosen')).toBeVisible()
  }

  await press(page, 'Pay for a share')
  await expect(shown(page, 'Community Share Pay')).toBeVisible()
  await savedCard(page).click()
  await press(page, 'Confirm Payment')
  await expect(shown(page, 'Saturday Market: saved card 4242')).toBeVisible()

  await press(page, 'Pay for a category')
  await expect(shown(page, 'Vehicles / Cars')).toBeVisible()
  await expectAccessible(page)
  await addCard(page, '5555555555554444')
  await expect(shown(page, 'Cars: new card 4444')).toBeVisible()

  await page.goBack()
  await expect(shown(page, 'Cars: not asked')).toBeVisible()
  await expect(shown(page, 'Saturday Market: not asked')).toBeVisible()
})

test('Theo renames his tab and switches it off', async ({ page, signIn, backend }) => {
  await signIn('theo')
  await openRoute(page, 'CustomTabForm')
  const title = page.getByLabel('Title', { exact: true })
  await expect(title).toHaveValue('Workshop')
  await expectAccessible(page)

  await press(page, 'Help')
  await expect(dialog(page)).toContainText('Personalized Tab Benefits')
  await press(page, 'Close Personalized Tab Benefits')
  await expect(dialog(page)).toBeHidden()

  await title.clear()
  await press(page, 'Submit')
  await expect(toast(page)).toHaveText('Please enter Tab Title.')
  // It is cut after a blank, which the server takes off.
  await title.pressSequentially('Pots, mugs, and more')
  await press(page, 'Inactive')
  await press(page, 'Submit')
  const saved = async () => (await backend.post(PremiumTabApi.GET_CUSTOME_TAB, backend.signIn('theo'))).data
  await expect.poll(saved).toMatchObject({ tab_name: 'Pots, mugs,', status: '0' })
  await expect(title).toHaveValue('Pots, mugs,')
  await press(page, 'Back')
  await expect(title).toBeHidden()
})

test('a member without a tab gets an empty form, whose first save keeps "Active"', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn('oliver')
  await openRoute(page, 'CustomTabForm')
  await page.getByLabel('Title', { exact: true }).fill('Repairs')
  await press(page, 'Active')
  await press(page, 'Submit')
  const saved = async () => (await backend.post(PremiumTabApi.GET_CUSTOME_TAB, backend.signIn('oliver'))).data
  await expect.poll(saved).toMatchObject({ tab_name: 'Repairs', status: '1' })
  await press(page, 'Cancel')
  await expect(page.getByLabel('Title', { exact: true })).toBeHidden()
})
