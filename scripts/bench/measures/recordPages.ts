import { ApiPhaseGenerator, EVENT_APIS, feedcategoriesApi, OrdersApi, productApi } from '@/core/api/endpoints'
import { idOfOrder } from '../../../server/features/orders/demo/demoOrders'
import { firstContent, openMarketplace, shellContent } from '../landmarks'
import type { Measure } from '../measure'
import type { Phone } from '../Phone'
import { sampled } from '../sampling'

interface RecordPage {
  /** Opens the list that leads to the page. */
  arrive(phone: Phone): Promise<unknown>
  /** What opens the page, and what it shows once the record is there. */
  control: string
  content: string
  /** What the page asks for. */
  request: string
}

const openTab = (name: string, content: string) => async (phone: Phone) => {
  await phone.open('/', shellContent)
  return phone.tap(`[role=tab][aria-label="${name}"]`, content)
}

const pages = {
  product: {
    arrive: openMarketplace,
    control: '[aria-label^="Hand-thrown stoneware teapot, $"]',
    content: '[aria-label="Buy Now"]',
    request: productApi.PRODUCT_DETAIL,
  },
  post: {
    arrive: (phone) => phone.open('/', firstContent),
    control: '[aria-label^="Open: "]',
    content: '[aria-label^="Photo 1 of "]',
    request: feedcategoriesApi.FEED_DETAIL,
  },
  event: {
    arrive: openTab('Event', '[aria-label^="Save: Star watching"]'),
    control: '[role=button]:has-text("Start :"):has-text("Star watching")',
    content: '[aria-label="Join and RSVP"]',
    request: EVENT_APIS.GET_EVENT_DETAILS,
  },
  order: {
    arrive: async (phone) => {
      await openMarketplace(phone)
      return phone.tap('role=button[name="My Hub"]', '[aria-label*=", VO-"]')
    },
    control: `[aria-label*=", VO-00${idOfOrder('forPaidDelivery')},"]`,
    content: '[aria-label="Cancel Order"]',
    request: OrdersApi.ORDER_DETAILS,
  },
} satisfies Record<string, RecordPage>

type Name = keyof typeof pages
const names = Object.keys(pages) as Name[]

/** Opens a record's page from a list that somebody has looked at for a moment. */
async function openPage(phone: Phone, { arrive, control, content }: RecordPage) {
  const { page } = phone
  await arrive(phone)
  await page.waitForTimeout(3000)
  const asked: string[] = []
  page.on('request', (request) => void (request.url().includes('/api/') && asked.push(request.url())))
  const { ms } = await phone.tap(control, content)
  await page.waitForTimeout(1500)
  return { ms, twice: asked.length ? asked.length - new Set(asked).size : NaN }
}

/** The choice of a place asks the server nothing, and has next to nothing to draw. */
const emptyScreen = { control: '[aria-label^="Maplewood, NJ"]:visible', content: '[aria-label="Back"]' }

/** Opens it, and then asks for each of the records. */
async function openEmptyScreen(phone: Phone) {
  const { page } = phone
  await phone.open('/', firstContent)
  await page.waitForTimeout(3000)
  // Its code is fetched by a first visit, as that of a record's page is by its list.
  await phone.tap(emptyScreen.control, emptyScreen.content)
  await page.waitForTimeout(2000)
  await page.goBack()
  await page.waitForTimeout(1000)
  const { ms } = await phone.tap(emptyScreen.control, emptyScreen.content)
  await page.waitForTimeout(500)
  const ask = (address: string) =>
    page.evaluate(async (to) => {
      const start = performance.now()
      await (await fetch(to, { method: 'POST', body: new URLSearchParams() })).json()
      return performance.now() - start
    }, address)
  const sample = {} as Record<Name, number>
  for (const name of names) sample[name] = ms + (await ask(ApiPhaseGenerator(undefined, pages[name].request)))
  return sample
}

/** Opens the first product, post, event and order of a visit from its list, over 4G. */
export const measure: Measure = async (bench) => {
  const site = await bench.site()
  const person = await site.userRecordOf('amara')
  const onPhone = <Sample>(take: (phone: Phone) => Promise<Sample>) => bench.onPhone(site, { line: '4G', person }, take)
  const { empty, ...opened } = await sampled(
    {
      product: () => onPhone((phone) => openPage(phone, pages.product)),
      post: () => onPhone((phone) => openPage(phone, pages.post)),
      event: () => onPhone((phone) => openPage(phone, pages.event)),
      order: () => onPhone((phone) => openPage(phone, pages.order)),
      empty: () => onPhone(openEmptyScreen),
    },
    5,
  )

  return [
    ...names.map((name) => {
      const against = { name: 'an empty screen and its request', value: empty[name] }
      return { name: `${name} page from its list`, value: opened[name].ms, unit: 'ms', against, atMost: 1.5 } as const
    }),
    {
      name: 'requests that they send twice',
      value: names.reduce((sum, name) => sum + opened[name].twice, 0),
      unit: '',
      atMost: 0,
    },
  ]
}
