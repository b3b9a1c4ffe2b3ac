import { firstContent } from '../landmarks'
import type { Measure } from '../measure'
import { sampled } from '../sampling'

const zipField = 'input[inputmode=numeric]'
const emailField = 'input[inputmode=email], input[type=email]'

/** Starts at a screen that doesn't come with the entry, over 4G. */
export const measure: Measure = async (bench) => {
  const site = await bench.site()
  const { firstVisit, link, usual } = await sampled(
    {
      firstVisit: () => bench.onPhone(site, { line: '4G', person: 'stranger' }, (phone) => phone.open('/', zipField)),
      link: () => bench.onPhone(site, { line: '4G' }, (phone) => phone.open('/user/resetpassword/id=1', emailField)),
      usual: () => bench.onPhone(site, { line: '4G' }, (phone) => phone.open('/', firstContent)),
    },
    5,
  )
  const against = { name: 'the first content', value: usual.ms }
  return [
    { name: 'location form of a first visit', value: firstVisit.ms, unit: 'ms', against, atMost: 1.15 },
    { name: 'link opened cold', value: link.ms, unit: 'ms', against, atMost: 1.15 },
  ]
}
