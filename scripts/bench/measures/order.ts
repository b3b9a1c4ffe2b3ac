/*
 * Counts the requests that follow one another between the click on "Order" and the toast of
 * success. `fillCheckout` first brings the page to where only that button is left to press. The
 * click and the wait for the toast then run inside the page, so both ends of the span come from
 * its own clock.
 */
import { press } from '../../../e2e/harness'
import { chooseCard, choosePickUp } from '../../../e2e/steps/checkoutPage'
import type { Measure } from '../measure'
import type { Phone } from '../Phone'
import { requestsInARow } from '../requestsInARow'

async function fillCheckout({ page }: Phone) {
  await page.goto('/productDetail/1001')
  for (const label of ['Buy Now', 'Pick Up', 'Next']) await press(page, label)
  await choosePickUp(page)
  await chooseCard(page)
  // Gives requests set off by the choices above time to end before the span begins.
  await page.waitForTimeout(1000)
}

/** From "Order" to its toast, over 4G. */
export const measure: Measure = async (bench) => {
  const site = await bench.site()
  const person = await site.userRecordOf('amara')
  const value = await bench.onPhone(site, { line: '4G', person }, async (phone) => {
    await fillCheckout(phone)
    const [from, until] = await phone.page
      .getByRole('button', { name: 'Order', exact: true })
      .evaluate((order: HTMLElement) => {
        // Read before the click, so that a request sent by the click handler itself falls within
        // the span.
        const from = performance.now()
        order.click()
        // The observer is set up in the same task as the click, so a toast that waits for an
        // answer can't appear before it.
        return new Promise<readonly [number, number]>((resolve) => {
          const isTold = () => document.querySelector('[role=alert]')?.textContent === 'Purchased successfully.'
          new MutationObserver(() => isTold() && resolve([from, performance.now()])).observe(document, {
            childList: true,
            subtree: true,
          })
        })
      })
    return requestsInARow(phone.page, from, until, ({ name }) => name.includes('/api/'))
  })
  return [{ name: 'requests in a row from "Order" to its toast', value, unit: '', atMost: 2 }]
}
