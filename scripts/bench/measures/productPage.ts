import { ApiPhaseGenerator, productApi, settingsApi } from '@/core/api/endpoints'
import { openMarketplace } from '../landmarks'
import type { Measure } from '../measure'
import type { Phone } from '../Phone'
import { medians } from '../sampling'

/** A page with all of its blocks. */
const teapot = { control: '[aria-label^="Hand-thrown stoneware teapot, $"]', content: '[aria-label="Buy Now"]' }

/** The choice of a place asks the server nothing, and has next to nothing to draw. */
const emptyScreen = { control: '[aria-label^="Maplewood, NJ"]:visible', content: '[aria-label="Back"]' }

const { PRODUCT_DETAIL, PRODUCT_REVIEW_LIST, PRODUCT_ANALYTICS } = productApi
const ofThePage = [PRODUCT_DETAIL, PRODUCT_REVIEW_LIST, PRODUCT_ANALYTICS, settingsApi.SETTINGS, settingsApi.HELP]

/** Opens the marketplace, and takes a moment to look at it. */
async function arrive(phone: Phone) {
  await openMarketplace(phone)
  await phone.page.waitForTimeout(3000)
}

async function openProduct(phone: Phone) {
  await arrive(phone)
  const asked: string[] = []
  phone.page.on('request', (request) => asked.push(new URL(request.url()).pathname))
  const { ms } = await phone.tap(teapot.control, teapot.content)

  await phone.page.waitForTimeout(1500)
  const times = ofThePage.map((path) => asked.filter((address) => address.endsWith(path)).length)
  return { ms, notOnce: times.filter((count) => count !== 1).length }
}

async function openEmptyScreen(phone: Phone) {
  await arrive(phone)
  // Its code is fetched by a first visit, as that of the product's page is by the marketplace.
  await phone.tap(emptyScreen.control, emptyScreen.content)
  await phone.page.waitForTimeout(1000)
  await phone.page.goBack()
  await phone.page.waitForTimeout(1000)
  const opening = await phone.tap(emptyScreen.control, emptyScreen.content)
  await phone.page.waitForTimeout(500)
  const request = await phone.page.evaluate(
    async (address) => {
      const start = performance.now()
      await (await fetch(address, { method: 'POST', body: new URLSearchParams({ product_id: '1001' }) })).json()
      return performance.now() - start
    },
    ApiPhaseGenerator(undefined, PRODUCT_DETAIL),
  )
  return { ms: opening.ms + request }
}

/** Opens the first product of a visit from its tile, over 4G. */
export const measure: Measure = async (bench) => {
  const site = await bench.site()
  const person = await site.userRecordOf('amara')
  const { product, empty } = await medians(
    {
      product: () => bench.onPhone(site, { line: '4G', person }, openProduct),
      empty: () => bench.onPhone(site, { line: '4G', person }, openEmptyScreen),
    },
    5,
  )

  const against = { name: 'an empty screen and one request', value: empty.ms }
  return [
    { name: 'product page from its tile', value: product.ms, unit: 'ms', against, atMost: 1.5 },
    { name: 'its requests not sent exactly once', value: product.notOnce, unit: '', atMost: 0 },
  ]
}
