import type { Locator, Page } from '@playwright/test'
import { locationApi, OrdersApi, settingsApi } from '@/core/api/endpoints'
import { idOfOrder } from '../../../server/features/orders/demo/demoOrders'
import { openMarketplace } from '../landmarks'
import type { Measure } from '../measure'
import type { Phone } from '../Phone'

const { ORDER_DETAILS, EXTRA_CHARGES_D2D } = OrdersApi

/** Orders with a block that has a request of its own. */
const orders = [
  { order_id: idOfOrder('forPaidDelivery'), block: 'Pick Up Location:', path: locationApi.GET_VENDOR_DETAILS },
  { order_id: idOfOrder('driverArrived'), block: 'Extra Charge(s) & Refund(s)', path: EXTRA_CHARGES_D2D },
]

/** A list draws only the rows that are near. */
async function scrollTo(page: Page, row: Locator) {
  await page.getByRole('button', { name: /, VO-/ }).first().hover()
  for (let turn = 0; turn < 30 && !(await row.isVisible()); turn++) {
    await page.mouse.wheel(0, 400)
    await page.waitForTimeout(300)
  }
  // What the start and the list ask for is over by then.
  await page.waitForTimeout(2000)
}

/** Opens an order from its row while all of its other requests are kept waiting, and then lets those go. */
async function openOrder(phone: Phone, { order_id, block, path }: (typeof orders)[number]) {
  const { page } = phone
  await openMarketplace(phone)
  await page.getByRole('button', { name: 'My Hub' }).click()
  const row = page.getByRole('button', { name: new RegExp(`, VO-0*${order_id},`) })
  await scrollTo(page, row)

  const asked: string[] = []
  let release = () => {}
  const released = new Promise<void>((resolve) => (release = resolve))
  await page.route('**/api/**', async (route) => {
    const { pathname } = new URL(route.request().url())
    asked.push(pathname)
    if (!pathname.endsWith(ORDER_DETAILS)) await released
    await route.continue()
  })
  await row.click()

  const isDrawn = await page
    .getByText('Order Summary')
    .waitFor({ timeout: 20_000 })
    .then(() => true)
    .catch(() => false)
  await page.waitForTimeout(1500)
  const inTurn = [path, settingsApi.HELP].filter((one) => !asked.some((address) => address.endsWith(one))).length

  release()
  await page.getByText(block).waitFor()
  await page.waitForTimeout(1500)
  return { waited: Number(!isDrawn), inTurn, twice: asked.length - new Set(asked).size }
}

/** The order page draws from one answer, and asks for the rest side by side. */
export const measure: Measure = async (bench) => {
  const site = await bench.site()
  const person = await site.userRecordOf('amara')
  const runs: Awaited<ReturnType<typeof openOrder>>[] = []
  for (const order of orders) {
    runs.push(await bench.onPhone(site, { person }, (phone) => openOrder(phone, order)))
  }

  const count = (fault: keyof (typeof runs)[number]) => runs.reduce((sum, run) => sum + run[fault], 0)
  return [
    { name: 'order pages that wait for a second answer', value: count('waited'), unit: '', atMost: 0 },
    { name: 'their requests that wait for another', value: count('inTurn'), unit: '', atMost: 0 },
    { name: 'their requests sent twice', value: count('twice'), unit: '', atMost: 0 },
  ]
}
