import { expect, expectAccessible, press, test } from './harness'

test('the console keeps what is chosen, acts once on a double click, and tells what it did', async ({
  page,
  backend,
}) => {
  const rejected = () => backend.db.all("SELECT product_id FROM product WHERE product_status = '2'")
  const before = rejected()
  const teapot = 'Hand-thrown stoneware teapot (listing)'
  await page.goto('/console')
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
  await choose('Opens', 'a deal')
  await choose('Which one', 'Mix your own glaze')
  await press(page, 'Send push')
  await expect(page.getByRole('status')).toContainText('Done')
  const { deals_id } = backend.db.get<{ deals_id: string }>("SELECT deals_id FROM deal WHERE deals_name LIKE 'Mix%'")!
  expect(backend.outbox.list()[0]?.push?.payload.data).toEqual({ type: 'DEALS_DETAILS', id: deals_id })
})
