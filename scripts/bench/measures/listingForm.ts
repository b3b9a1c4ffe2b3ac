import type { Locator, Page } from '@playwright/test'
import { press } from '../../../e2e/harness'
import { field } from '../../../e2e/locators'
import { addVariants, nextUntil, variantRow } from '../../../e2e/steps/wizardPage'
import type { Measure } from '../measure'
import type { Phone } from '../Phone'
import { watchRedrawn } from '../redrawn'
import { requestsInARow } from '../requestsInARow'

/** How many other fields, pictures and buttons of the form a keystroke draws again. No number if it draws nothing. */
async function redrawnBeside(page: Page, input: Locator, own = input) {
  await input.press('End')
  await page.waitForTimeout(1000)
  await page.evaluate(() => window.redrawn.elements.clear())
  await input.press('Backspace')
  await page.waitForTimeout(500)
  return own.evaluate((own) => {
    const all = [...window.redrawn.elements]
    if (!all.some((element) => own.contains(element))) return NaN
    const ofTheForm = 'input, img, [role=switch], [role=group] [role=button], [aria-label^=Remove]'
    return all.filter((element) => !own.contains(element) && element.matches(ofTheForm)).length
  })
}

/** Opens the edit, and gives the longest chain of requests to the server in which each began after the last had ended. */
async function openEdit({ page }: Phone) {
  await press(page, 'Listing options')
  const start = await page.evaluate(() => performance.now())
  const filled = page.evaluate(() => window.whenShown('input[aria-label=Title]'))
  await press(page, 'Edit')
  return requestsInARow(page, start, await filled, ({ initiatorType }) =>
    ['fetch', 'xmlhttprequest'].includes(initiatorType),
  )
}

/** Edits a listing over 4G: its title, and one of twenty variants. */
export const measure: Measure = async (bench) => {
  const site = await bench.site()
  const person = await site.userRecordOf('theo')

  return bench.onPhone(site, { line: '4G', person }, async (phone) => {
    const { page } = phone
    await watchRedrawn(page)
    await phone.open('/productDetail/1001', '[aria-label="Listing options"]')
    await page.waitForTimeout(2000)
    const chain = await openEdit(phone)
    const besideTitle = await redrawnBeside(page, field(page, 'Title'))

    await nextUntil(page, 'Item Description', 'Price and Quantity')
    await addVariants(page, { Glaze: ['A', 'B', 'C', 'D', 'E'], Cups: ['1', '2', '4', '6'] }, 20)
    await press(page, 'Edit Variants')
    await page.getByRole('dialog').getByRole('button', { name: 'Next' }).click()
    const row = variantRow(page, 'C, 2')
    const besideRow = await redrawnBeside(page, row.getByLabel('Price'), row)

    return [
      { name: 'requests in a row from "Edit" to the form', value: chain, unit: '', atMost: 2 },
      { name: 'controls redrawn beside a typed title', value: besideTitle, unit: '', atMost: 0 },
      { name: 'controls redrawn beside a typed variant', value: besideRow, unit: '', atMost: 0 },
    ]
  })
}
