import { beforeEach, expect, test } from 'vitest'
import { jobsApi } from '@/core/api/endpoints'
import type { PaymentMeans } from '@/features/payments/types'
import { startApp, type TestApp } from '@/testing/startApp'
import { firstFailing } from '@/toolkit/rules/firstFailing'
import type { Neighbour } from '../../../../server/features/accounts/demoPeople'
import { jobCategories } from '../../../../server/features/jobs/categories'
import { theosJobs } from '../../../../server/features/jobs/demo/jobTexts'
import { demoCard } from '../../../../server/features/payments/demoCards'
import { changeJob, emptyJob } from '../jobFormSlice'
import { jobRules } from '../rules/jobRules'
import { fillCompany } from './fillCompany'
import { draftOf } from './draftOf'
import { getOwnJob } from './getOwnJob'
import { saveJob } from './saveJob'

let app: TestApp
beforeEach(async () => void (app = await startApp()))

const baker = {
  jobTitle: 'Baker',
  jobCategory: jobCategories.food.category_id,
  shiftType: '1',
  workType: '2',
  employmentType: '1',
  jobZipCode: '07040',
  city: 'Maplewood',
  phoneNumber: '9735550100',
}
const { food, office } = jobCategories
const lastSent = () => app.requests.at(-1)?.fields
const jobsOf = (name: string) =>
  app.backend.db.all<{ job_id: string }>(
    'SELECT job_id FROM job JOIN user USING (user_id) WHERE first_name LIKE ?',
    `${name}%`,
  )
const charges = () => app.backend.chargesOf('amara').map(({ amount }) => amount)
const card = (number = '4242424242424242'): PaymentMeans => ({
  kind: 'new',
  card: { id: demoCard(app.backend.db, number), brand: 'visa', last4: '4242', exp_month: 8, exp_year: 2040 },
  holder: 'Amara',
  remember: false,
})

/** Everything that the job's own columns hold, with the content of its logo in place of that one's name. */
async function stored(job_id: string) {
  const row = app.backend.db.get<{ company_logo: string }>('SELECT * FROM job WHERE job_id = ?', job_id)!
  const logo =
    row.company_logo && (await (await fetch(new URL(`/uploads/${row.company_logo}`, app.backend.address))).text())
  return { ...row, saved_at: '', company_logo: logo }
}

test.each<Neighbour>(['theo', 'oliver', 'jonas', 'marcus', 'eli'])(
  'each job of %s is as it was after an edit that changes nothing',
  async (name) => {
    const { first_name } = await app.logIn(name)
    // What was rejected would wait for the reviewer again.
    app.backend.db.update('job', { admin_status: '2' }, { admin_status: '1' })
    for (const { job_id } of jobsOf(first_name)) {
      const before = await stored(job_id)
      const { data } = await getOwnJob(job_id)
      const draft = draftOf(data!)
      expect(firstFailing(jobRules(draft)), draft.jobTitle).toBeUndefined()
      // The browser completes such an address by itself.
      const logo = draft.companyLogo && { ...draft.companyLogo, uri: app.backend.address + draft.companyLogo.uri }
      app.dispatch(changeJob({ ...draft, companyLogo: logo }))
      const category = Object.values(jobCategories).find(({ category_id }) => category_id === draft.jobCategory)!
      expect(await app.dispatch(saveJob(category)), draft.jobTitle).toMatchObject({ ok: true })
      expect(await stored(job_id)).toEqual(before)
    }
  },
)

test('a draft travels under the server’s names, and a free category sends no payment', async () => {
  await app.logIn('ben')
  app.dispatch(
    changeJob({
      ...baker,
      tagArray: ['Bread', 'Early'],
      jobDescription: '<div>See "www.bakes.example"</div>',
      pay: 'Pay Range',
      minRange: '18.',
      maxRange: '22.50',
      rateType: '1',
    }),
  )
  expect(await app.dispatch(saveJob(food))).toMatchObject({ ok: true })
  expect(lastSent()).toMatchObject({
    title: 'Baker',
    category: '1',
    worktype: '2',
    job_location: '07040',
    amount: '',
    range_min: '18',
    range_max: '22.50',
    rate: '1',
    tag: '["Bread","Early"]',
    company_logo: '',
    display_about_public: '',
    is_schedule: '0',
    schedule_time: '00:00',
    description: expect.stringContaining('See &quot;<a href="https://www.bakes.example'),
  })
  for (const name of ['strip_token', 'pay_amount', 'paid_category', 'job_id'])
    expect(lastSent()).not.toHaveProperty(name)
})

test('in a paid category there is one job and one charge, whatever is declined or lost on the way', async () => {
  await app.logIn('amara')
  app.dispatch(changeJob({ ...baker, jobCategory: office.category_id }))
  expect(await app.dispatch(saveJob(office, card('4000000000000002')))).toMatchObject({ ok: false, sent: true })
  expect([jobsOf('Amara'), charges()]).toEqual([[], []])

  app.loseNext(jobsApi.JOB_ADD)
  expect(await app.dispatch(saveJob(office, card()))).toMatchObject({ failure: 'network' })
  app.dispatch(changeJob({ jobTitle: 'Head baker' }))
  const { data } = await app.dispatch(saveJob(office, card()))
  expect([jobsOf('Amara'), charges()]).toEqual([[{ job_id: data?.job_id }], [400]])
  expect(lastSent()).toMatchObject({ paid_category: '1', pay_amount: '4.00', payment_card_type: 'new' })

  const record = (await getOwnJob(data!.job_id)).data!
  expect(record.title).toBe('Head baker')
  app.dispatch(changeJob({ ...draftOf(record), jobCategory: jobCategories.technology.category_id }))
  expect(await app.dispatch(saveJob(jobCategories.technology))).toMatchObject({ ok: true })
  expect(lastSent()).not.toHaveProperty('strip_token')
  expect(charges()).toEqual([400])
})

test('a member names the saved card and never pays, until the membership is over', async () => {
  const { user_id, payment_method_id } = await app.logIn('theo')
  app.dispatch(changeJob({ ...baker, jobCategory: office.category_id }))
  expect(await app.dispatch(saveJob(office))).toMatchObject({ ok: true })
  expect(lastSent()).toMatchObject({ strip_token: payment_method_id, payment_card_type: 'old', payment_method: '1' })

  app.backend.db.update('user', { user_id }, { is_subscription: '0' })
  app.dispatch(changeJob(emptyJob))
  app.dispatch(changeJob({ ...baker, jobCategory: office.category_id }))
  expect((await app.dispatch(saveJob(office))).message).toMatch(/Premium has ended/)
  expect([app.backend.chargesOf('theo'), app.state().user.userData?.is_subscription]).toEqual([[], '0'])
})

test('a new job begins with the company of the last one, once and never over what was typed', async () => {
  await app.logIn('theo')
  await app.dispatch(fillCompany())
  expect(app.state().jobForm).toMatchObject({ companyName: 'Lindqvist Stoneware', hasCompany: true })
  app.dispatch(changeJob({ companyName: '', companyWebsite: '', companyAbout: '', companyLogo: null }))
  await app.dispatch(fillCompany())
  expect(app.state().jobForm.companyName).toBe('')

  app.dispatch(changeJob(emptyJob))
  const filling = app.dispatch(fillCompany())
  app.dispatch(changeJob({ companyName: 'Kiln & Co' }))
  await filling
  expect(app.state().jobForm).toMatchObject({ companyName: 'Kiln & Co', companyWebsite: '' })

  await app.logIn('ben')
  app.dispatch(changeJob(emptyJob))
  await app.dispatch(fillCompany())
  expect(app.state().jobForm).toEqual({ ...emptyJob, hasCompany: true })
})

test('another’s job can’t be edited', async () => {
  await app.logIn('ben')
  expect(await getOwnJob('60000')).toMatchObject({ ok: false, data: null, message: 'This job can’t be edited.' })
})

test('a job whose codes, flags and ids are numbers is edited like any other', async () => {
  await app.logIn('theo')
  const job = (await getOwnJob(theosJobs.scheduled.id)).data!
  const numbers = Object.entries(job).map(([name, value]) =>
    /(_id|_by)$|^is_/.test(name) && /^\d+$/.test(String(value)) ? [name, Number(value)] : [name, value],
  )
  app.answerNext(jobsApi.JOB_DETAILS, { status: true, data: Object.fromEntries(numbers) })
  const { data } = await getOwnJob(job.job_id)
  expect({ ...draftOf(data!), otherJobDetail: job }).toEqual(draftOf(job))
})

test('a pay without a rate counts as hourly, and no pay has none', async () => {
  await app.logIn('theo')
  const { data } = await getOwnJob(jobsOf('Theo')[0]!.job_id)
  const rateOf = (changes: object) => draftOf({ ...data!, rate: '', rate_id: '', ...changes }).rateType
  expect(rateOf({ amount: '20', range_min: '', range_max: '' })).toBe('1')
  expect(rateOf({ amount: '', range_min: '', range_max: '' })).toBe('')
})
