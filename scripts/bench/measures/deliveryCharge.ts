import { authApi, VicinoraDoorToDoor } from '@/core/api/endpoints'
import { askForDriver, chooseItem, control, fillAddress } from '../../../e2e/deliveryPage'
import { press } from '../../../e2e/harness'
import { shown } from '../../../e2e/locators'
import type { Measure } from '../measure'

const showings = 2

/** What the step with the pick-up times asks for, each time that it is shown. */
export const measure: Measure = async (bench) => {
  const site = await bench.site()
  const person = (await site.post(authApi.GET_PROFILE, site.signIn('amara'))).data ?? undefined
  const asked = await bench.onPhone(site, { person }, async (phone) => {
    const { page } = phone
    await phone.open('/productDetail/1681', '[aria-label="Buy Now"]')
    await askForDriver(page, '70')
    await fillAddress(page)
    await control(page, 'radio', '1 Helper ( Driver )').click()
    await press(page, 'Next')
    await press(page, 'Add Item')
    await chooseItem(page, 'Stool')
    await press(page, 'SAVE')

    const paths: string[] = []
    page.on('request', (request) => paths.push(new URL(request.url()).pathname))
    for (let showing = 0; showing < showings; showing++) {
      await press(page, 'Next')
      await shown(page, /^\$[1-9]/).waitFor()
      await page.waitForTimeout(1000)
      await press(page, 'Back')
    }
    return paths
  })
  const offOne = (path: string) => Math.abs(asked.filter((address) => address.endsWith(path)).length / showings - 1)
  return [
    { name: 'date step: distance requests beside one', value: offOne('/distancematrix/json'), unit: '', atMost: 0 },
    {
      name: 'date step: charge requests beside one',
      value: offOne(VicinoraDoorToDoor.CALCULATE_CHARGES),
      unit: '',
      atMost: 0,
    },
  ]
}
