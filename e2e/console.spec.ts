import { people } from '../server/features/accounts/demoPeople'
import { expect, expectAccessible, press, test } from './harness'
import { heading, shown } from './locators'
import { buy, chooseCard } from './steps/checkoutPage'
import { fillShippingAddress } from './steps/shippingPage'

test('what is bought in the app waits in the console, whose button leads it to its end', async ({
  page,
  signIn,
  newBrowser,
  baseURL,
  backend,
}) => {
  const neighbours = await newBrowser()
  await neighbours.goto(`${baseURL}/console`)
  await heading(neighbours, 'Send a push').click()
  await neighbours.getByRole('textbox', { name: 'Message' }).fill('Half a sentence')
  await neighbours.getByRole('combobox', { name: 'To' }).selectOption({ value: people.ben.user_id })

  await signIn('ben')
  const gloves = backend.db.get<{ product_id: string }>(
    "SELECT product_id FROM product WHERE name = 'Warm wool gloves'",
  )!
  await buy(page, gloves.product_id)
  await press(page, 'Next')
  await press(page, 'Add shipping address')
  await fillShippingAddress(page, '18 Baker St', 'Ben Okafor')
  await press(page, 'Save')
  await chooseCard(page, '4242424242424242')
  await press(page, 'Order')

  const first = neighbours.getByRole('list').first().getByRole('listitem').first()
  const next = first.getByRole('button')
  await expect(first).toContainText('Warm wool gloves, for Ben')
  await expectAccessible(neighbours)
  await next.focus()
  for (const step of ['Vicinora confirms it', 'Priya ships it', 'The carrier takes it', 'The carrier delivers it']) {
    await expect(next).toHaveText(step)
    await expect(next).toBeFocused()
    await neighbours.keyboard.press('Enter')
    await expect(neighbours.getByRole('status')).toHaveText(`Done: ${step}`)
  }
  await expect(first).not.toContainText('Warm wool gloves')
  await expect(first).toBeFocused()
  await expect(neighbours.getByRole('textbox', { name: 'Message' })).toHaveValue('Half a sentence')
  await expect(neighbours.getByRole('combobox', { name: 'To' })).toHaveValue(people.ben.user_id)
  await expect(shown(page, 'Shipping Complete')).toBeVisible()
})

test('the console keeps what is chosen, acts once on a double click, and tells what it did', async ({
  page,
  backend,
}) => {
  const rejected = () => backend.db.all("SELECT product_id FROM product WHERE product_status = '2'")
  const before = rejected()
  const teapot = 'Hand-thrown stoneware teapot (listing)'
  await page.goto('/console')
  await heading(page, 'Reviewer').click()
  await page.getByRole('combobox', { name: 'Reject a record' }).selectOption({ label: teapot })
  await press(page, 'Approve a record')
  await expect(page.getByRole('status')).toContainText('Done')

  const reject = page.getByRole('button', { name: 'Reject a record' })
  await reject.click()
  await expect(page.getByRole('status')).toHaveText(`Done: ${teapot}`)
  await reject.dispatchEvent('click', { detail: 2 })
  await expect(page.getByRole('status')).toHaveText(`Done: ${teapot}`)
  expect(rejected()).toHaveLength(before.length + 1)
  await expectAccessible(page)
})

test('a push is chosen by what it opens, not by an id', async ({ page, backend }) => {
  const choose = (name: string, choice: string) => page.getByRole('combobox', { name }).selectOption(choice)
  await page.goto('/console')
  await heading(page, 'Send a push').click()
  await choose('Opens', 'a deal')
  await choose('Which one', 'Mix your own glaze')
  await press(page, 'Send push')
  await expect(page.getByRole('status')).toContainText('Done')
  const { deals_id } = backend.db.get<{ deals_id: string }>("SELECT deals_id FROM deal WHERE deals_name LIKE 'Mix%'")!
  expect(backend.outbox.list()[0]?.push?.payload.data).toEqual({ type: 'DEALS_DETAILS', id: deals_id })
})
