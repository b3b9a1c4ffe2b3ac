import { shellContent } from '../landmarks'
import type { Measure } from '../measure'
import { medians } from '../sampling'

const zipField = 'input[inputmode=numeric]'
const passwordField = 'input[type=password]'

/** Starts at a screen that doesn't come with the entry, over 4G. */
export const measure: Measure = async (bench) => {
  const [site, bare] = [await bench.site(), await bench.shell()]
  const { firstVisit, link, shell } = await medians(
    {
      firstVisit: () => bench.onPhone(site, { line: '4G', person: 'stranger' }, (phone) => phone.open('/', zipField)),
      link: () => bench.onPhone(site, { line: '4G' }, (phone) => phone.open('/user/resetpassword/id=1', passwordField)),
      shell: () => bench.onPhone(bare, { line: '4G' }, (phone) => phone.open('/', shellContent)),
    },
    5,
  )
  const against = { name: 'the shell', value: shell.ms }
  return [
    { name: 'location form of a first visit', value: firstVisit.ms, unit: 'ms', against, atMost: 1.6 },
    { name: 'link opened cold', value: link.ms, unit: 'ms', against, atMost: 1.6 },
  ]
}
