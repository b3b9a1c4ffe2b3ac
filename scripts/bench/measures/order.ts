import { authApi } from '@/core/api/endpoints'
import { chooseCard, choosePickUp } from '../../../e2e/checkoutPage'
import { press } from '../../../e2e/harness'
import type { Measure } from '../measure'
import type { Phone } from '../Phone'

async function fillCheckout({ page }: Phone) {
  await page.goto('/productDetail/1001')
  for (const label of ['Buy Now', 'Pick Up', 'Next']) await press(page, label)
  await choosePickUp(page)
  await chooseCard(page)
  await page.waitForTimeout(1000)
}

/** Runs in the page: the longest row of requests that began after `from`, each after the one before had ended. */
function requestsInARow([from, until]: readonly [number, number]) {
  const requests = performance
    .getEntriesByType('resource')
    .filter(
      ({ name, startTime, duration }) => name.includes('/api/') && startTime >= from && startTime + duration <= until,
    )
    .map(({ startTime, duration }) => ({ start: startTime, end: startTime + duration }))
  const rowFrom = (time: number): number =>
    Math.max(0, ...requests.filter(({ start }) => start >= time).map(({ end }) => 1 + rowFrom(end)))
  // Without any request nothing was measured.
  return rowFrom(from) || NaN
}

/** From "Order" to its toast, over 4G. */
export const measure: Measure = async (bench) => {
  const site = await bench.site()
  const person = (await site.post(authApi.GET_PROFILE, site.signIn('amara'))).data ?? undefined
  const value = await bench.onPhone(site, { line: '4G', person }, async (phone) => {
    await fillCheckout(phone)
    const span = await phone.page.getByRole('button', { name: 'Order', exact: true }).evaluate((order: HTMLElement) => {
      const from = performance.now()
      order.click()
      return new Promise<readonly [number, number]>((resolve) => {
        const isTold = () => document.querySelector('[role=alert]')?.textContent === 'Purchased successfully.'
        new MutationObserver(() => isTold() && resolve([from, performance.now()])).observe(document, {
          childList: true,
          subtree: true,
        })
      })
    })
    return phone.page.evaluate(requestsInARow, span)
  })
  return [{ name: 'requests in a row from "Order" to its toast', value, unit: '', atMost: 2 }]
}
