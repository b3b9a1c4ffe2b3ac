/*
 * Times three arrivals in the app over 4G: a stranger's first visit, a link opened cold, and the
 * usual start at the feed. Each sample gives the time until the content shows and the requests in
 * a row within that time. The usual start is only the yardstick for the other two.
 */
import { firstContent } from '../landmarks'
import type { Measure } from '../measure'
import type { PhoneOptions } from '../Phone'
import { requestsInARow } from '../requestsInARow'
import { sampled } from '../sampling'

const zipField = 'input[inputmode=numeric]'
const emailField = 'input[inputmode=email], input[type=email]'

/** Starts at a screen that doesn't come with the entry, over 4G. */
export const measure: Measure = async (bench) => {
  const site = await bench.site()
  // Gives back a function instead of opening at once, so that `sampled` can repeat it.
  const opening = (path: string, content: string, person?: PhoneOptions['person']) => () =>
    bench.onPhone(site, { line: '4G', person }, async (phone) => {
      const { ms } = await phone.open(path, content)
      return { ms, row: await requestsInARow(phone.page, 0, ms, () => true) }
    })
  const { firstVisit, link, usual } = await sampled(
    {
      firstVisit: opening('/', zipField, 'stranger'),
      link: opening('/user/resetpassword/id=1', emailField),
      usual: opening('/', firstContent),
    },
    5,
  )
  // With a usual start of 1,000 ms, 1,500 ms still holds and 1,600 ms fails.
  const against = { name: 'the first content', value: usual.ms }
  return [
    { name: 'requests in a row of a first visit', value: firstVisit.row, unit: '', atMost: 2 },
    { name: 'location form of a first visit', value: firstVisit.ms, unit: 'ms', against, atMost: 1.5 },
    // The last is for the screen beneath.
    { name: 'requests in a row of a link opened cold', value: link.row, unit: '', atMost: 3 },
    { name: 'link opened cold', value: link.ms, unit: 'ms', against, atMost: 1.5 },
  ]
}
