import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { firstContent } from '../landmarks'
import type { Measure } from '../measure'

/** What must not be in the first load, each known by a text that outlives the build. */
const pieces = [
  { name: 'composer', file: 'features/posts/write/PostForm.tsx', text: 'Change location' },
  { name: 'search’s cards', file: 'features/events/EventCard.tsx', text: 'Hosted by ' },
  { name: 'editor', file: 'toolkit/ui/editor/Editor.web.tsx', text: 'insertUnorderedList' },
  { name: 'player', file: 'toolkit/ui/media/VideoPlayer.web.tsx', text: 'onLoadedData' },
  { name: 'share sheet', file: 'features/sharing/sheet/AudienceSwitch.tsx', text: 'Only Community' },
  { name: 'card fields', file: 'platform/payments/postCard.ts', text: '/v1/payment_methods' },
  { name: 'listing form', file: 'features/listing/ListingStep.tsx', text: 'Discard listing' },
  { name: 'delivery steps', file: 'features/delivery/useDeliveryCharge.ts', text: 'charges are loading' },
  { name: 'booking steps', file: 'features/onDemandDelivery/booking/StepPage.tsx', text: 'On Demand Delivery' },
  { name: 'code reader', file: 'platform/codeReader.ts', text: 'locateFile' },
  { name: 'delivery rules', file: 'features/delivery/rules/addresses.ts', text: 'does not match zipcode' },
]

/** How many of the scripts that are asked for before the first content hold such a piece. */
export const measure: Measure = async (bench) => {
  const scripts = await bench.onPhone(await bench.site(), {}, async (phone) => {
    const { ms } = await phone.open('/', firstContent)
    return phone.page.evaluate((end) => {
      const early = performance
        .getEntriesByType('resource')
        .filter(({ name, startTime }) => startTime < end && name.endsWith('.js'))
      return Promise.all(early.map(async ({ name }) => (await fetch(name)).text()))
    }, ms)
  })
  return pieces.map(({ name, file, text }) => {
    // Without scripts, or by a text that is no longer written, nothing could ever be found.
    const canTell =
      scripts.length > 0 && readFileSync(join(import.meta.dirname, '../../../src', file), 'utf8').includes(text)
    const value = canTell ? scripts.filter((script) => script.includes(text)).length : NaN
    return { name: `first scripts with the ${name}`, value, unit: '', atMost: 0 }
  })
}
