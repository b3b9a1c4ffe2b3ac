/*
 * Checks that the step with the pick-up times asks once for the distance and once for the charge
 * each time it is shown. Two journeys, a purchase and a booking, lead to a filled item form by
 * different ways, and `askedByDateStep` takes over from there. It goes forward and back while it
 * records the requests, and makes two figures for each journey.
 */
import type { Page } from '@playwright/test'
import { VicinoraDoorToDoor } from '@/core/api/endpoints'
import { press } from '../../../e2e/harness'
import { control, shown } from '../../../e2e/locators'
import { askForDriver, chooseItem, fillAddress } from '../../../e2e/steps/deliveryPage'
import { describeDelivery, startBooking } from '../../../e2e/steps/onDemandPage'
import { firstContent } from '../landmarks'
import type { Figure, Measure } from '../measure'

/**
 * More than one, so that a request that is repeated or left out on coming back shows as well.
 */
const showings = 2

/** From a filled item form: how far the requests for each showing of the next step are from one. */
async function askedByDateStep(page: Page, journey: string): Promise<Figure[]> {
  await press(page, 'SAVE')
  const asked: string[] = []
  // Listens from here on, so what the earlier steps asked for doesn't count. The path alone is
  // kept, as a query would spoil the comparison by ending.
  page.on('request', (request) => asked.push(new URL(request.url()).pathname))
  for (let showing = 0; showing < showings; showing++) {
    await press(page, 'Next')
    // An amount that begins with 1 to 9 tells that the charge is there. `$ 0` doesn't end the
    // wait.
    await shown(page, /^\$ [1-9]/).waitFor()
    await page.waitForTimeout(1000)
    await press(page, 'Back')
  }
  const requests = { distance: '/distancematrix/json', charge: VicinoraDoorToDoor.CALCULATE_CHARGES }
  // Two requests in two showings give |2 / 2 − 1| = 0. Three give 0.5 and none gives 1, so too few
  // fail just like too many.
  return Object.entries(requests).map(([name, path]) => ({
    name: `${journey}: ${name} requests beside one`,
    value: Math.abs(asked.filter((address) => address.endsWith(path)).length / showings - 1),
    unit: '',
    atMost: 0,
  }))
}

/** What the steps with the pick-up times ask for, each time that they are shown. */
export const measure: Measure = async (bench) => {
  const site = await bench.site()
  const person = await site.userRecordOf('amara')
  const doorToDoor = await bench.onPhone(site, { person }, async (phone) => {
    const { page } = phone
    await phone.open('/productDetail/1681', '[aria-label="Buy Now"]')
    await askForDriver(page, '70')
    await fillAddress(page)
    await control(page, 'radio', '1 Helper ( Driver )').click()
    await press(page, 'Next')
    await press(page, 'Add Item')
    await chooseItem(page, 'Stool')
    return askedByDateStep(page, 'purchase')
  })
  const onDemand = await bench.onPhone(site, { person }, async (phone) => {
    await phone.open('/', firstContent)
    await startBooking(phone.page)
    await describeDelivery(phone.page)
    return askedByDateStep(phone.page, 'booking')
  })
  return [...doorToDoor, ...onDemand]
}
