/*
 * Fills one backend up to 1,000 jobs and measures how the list copes, in the browser and on the
 * server. `scroll` opens the list from the menu, saves one job while redrawn rows are counted, and
 * only then scrolls and looks for blanks. The server's part needs no page: it times the same
 * request for page 1 on the filled backend and on a small one.
 */
import { jobsApi } from '@/core/api/endpoints'
import type { StoredJob } from '../../../server/features/jobs/jobRecord'
import type { TestBackend } from '../../../server/testing'
import { ago, hour } from '../../../server/time'
import { firstContent } from '../landmarks'
import type { Measure } from '../measure'
import type { Phone } from '../Phone'
import { watchRedrawn } from '../redrawn'
import { sampled, timed } from '../sampling'
import { scrolling, shareOfBlanks } from '../scrollFrames'

const size = 1000
const rowHeight = 145
const unsaved = '[aria-label^="Save: "]:visible'

/** Copies of the demo's jobs, each an hour older than the one before. */
function addJobs({ db }: TestBackend) {
  const jobs = db.all<StoredJob>(`SELECT * FROM job WHERE admin_status = '1' AND due_at = ''`)
  // Counting starts at the number of jobs found, so those and their copies together make 1,000.
  // With 12 found, copy 12 repeats the first job and copy 13 the second.
  for (let copy = jobs.length; copy < size; copy++) {
    const job = jobs[copy % jobs.length]
    // At an address of its own, a picture is fetched and decoded like any other.
    const company_logo = job?.company_logo && `${job.company_logo}?${copy}`
    // The new values stand after the spread, so they replace the copied ones. A job without a logo
    // stays without one.
    db.insert('job', { ...job, company_logo, job_id: db.newId(), created_at: ago(copy * hour) })
  }
}

async function scroll(phone: Phone) {
  const { page } = phone
  const redrawn = await watchRedrawn(page, { prop: 'job', id: 'id' })
  await phone.open('/', firstContent)
  await page.getByRole('button', { name: 'Open menu' }).click()
  await page.getByRole('dialog').getByRole('button', { name: 'Jobs', exact: true }).click()
  await page.locator(unsaved).first().waitFor()
  await page.waitForTimeout(2000)

  await redrawn.reset()
  await phone.tap(unsaved, '[aria-label^="Remove from saved: "]')
  await page.waitForTimeout(1000)
  // Saving has to redraw at least the job's own row, so `measure` turns a 0 into NaN instead of
  // reporting it as a low count.
  const rows = await redrawn.count()

  const scrollOn = await scrolling(phone, [200])
  // A gesture passes 20 rows, 2,900 in all, and 1,000 / 20 = 50 gestures reach through the whole
  // list.
  const frames = await scrollOn({ distance: 20 * rowHeight, gestures: size / 20, seeksBlanks: true })
  return { rows, blank: shareOfBlanks(frames) }
}

/** Saves a job and scrolls quickly past 1,000 of them. On the server, a page of these is held against one of the demo's. */
export const measure: Measure = async (bench) => {
  const [site, small] = [await bench.site(), await bench.backend()]
  addJobs(site)
  const person = await site.userRecordOf('ben')
  const { list } = await sampled({ list: () => bench.onPhone(site, { person }, scroll) }, 3)

  const pageOf = (server: TestBackend) => {
    const fields = { ...server.signIn('ben'), page: 1, zipcode: '07079', radius: 100 }
    return () => timed(() => server.post(jobsApi.JOB_LIST, fields))
  }
  const { many, few } = await sampled({ many: pageOf(site), few: pageOf(small) }, 101)
  return [
    { name: 'frames with a missing job', value: list.blank, unit: '%', atMost: 1 },
    { name: 'rows redrawn for a bookmark', value: list.rows || NaN, unit: '', atMost: 1 },
    {
      name: 'a page of 1,000 jobs',
      value: many.ms,
      unit: 'ms',
      against: { name: 'the demo’s', value: few.ms },
      atMost: 2,
    },
  ]
}
