/*
 * Tries the job endpoints as the app uses them, over HTTP against a backend with the demo data.
 * The helpers sign a neighbour in and send one request, or walk through all pages of the list.
 * Many expectations name demo jobs by their titles, so they depend on the texts and the planting
 * order in the demo folder. Where a test can't wait for time to pass or wants to see that nothing
 * was stored, it goes to the database or the folder of uploads directly.
 */
import { readdirSync } from 'node:fs'
import { basename } from 'node:path'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { boostIsEnable, jobsApi, sellerApi } from '@/core/api/endpoints'
import { filterDataArray } from '@/features/jobs/rules/filters'
import { samplePicture, startTestBackend, type TestBackend } from '../../testing'
import { fromNow, hour } from '../../time'
import type { Neighbour } from '../accounts/demoPeople'
import { people } from '../accounts/demoPeople'
import { theosJobs } from './demo/jobTexts'

let server: TestBackend
// Each test gets a backend of its own, so a job that one adds or boosts doesn't turn up in the
// lists of the next.
beforeEach(async () => void (server = await startTestBackend()))
afterEach(() => server.close())

/**
 * The fields are spread after this, so a test can move the search elsewhere or widen it.
 */
const nearHome = { zipcode: '07079', radius: 100 }

async function listPage(name: Neighbour, fields: object = {}) {
  const { data } = await server.post(jobsApi.JOB_LIST, { ...server.signIn(name), ...nearHome, ...fields })
  return data ?? []
}

async function listAll(name: Neighbour, fields: object = {}) {
  const jobs = []
  // Ends with the first page of fewer than 20 rows, which is the page size of the server. After
  // exactly 20 it asks once more and gets an empty page. If the server's pages became smaller,
  // this would stop after the first.
  for (let page = 1; ; page++) {
    const rows = await listPage(name, { ...fields, page })
    jobs.push(...rows)
    if (rows.length < 20) return jobs
  }
}
const titles = async (...query: Parameters<typeof listAll>) => (await listAll(...query)).map(({ title }) => title)

const detail = async (name: Neighbour, job_id: string) =>
  server.post(jobsApi.JOB_DETAILS, { ...server.signIn(name), job_id })

/**
 * Just enough for a job to be accepted. The phone is the one way to apply, so emptying it is
 * refused.
 */
const baker = {
  title: 'Baker',
  category: '1',
  worktype: '2',
  employment_type: '1',
  shift_type: '1',
  job_location: '07040',
  phone: '9735550100',
}
const add = (name: Neighbour, fields: object = {}) =>
  server.post(jobsApi.JOB_ADD, { ...server.signIn(name), ...baker, ...fields })

test('each filter finds jobs, one group’s are alternatives, and the groups narrow each other', async () => {
  const all = await listAll('ben')
  expect(all.length).toBeGreaterThan(40)
  expect(new Set(all.map(({ id }) => id)).size).toBe(all.length)
  // An empty choice and the code '0' both narrow nothing, which is why '0' can accompany each
  // filter below without changing its count.
  expect(await listAll('ben', { filters: '[]' })).toHaveLength(all.length)
  expect(await listAll('ben', { filters: '["0"]' })).toHaveLength(all.length)

  const counts = new Map<string, number>()
  for (const { value, label } of filterDataArray) {
    const found = await listAll('ben', { filters: JSON.stringify(['0', value]) })
    expect(found.length, label).toBeGreaterThan(0)
    counts.set(label, found.length)
  }
  // The counts add up because a job has one worktype and so can't be found by both.
  expect(await listAll('ben', { filters: '["1","3"]' })).toHaveLength(counts.get('Remote')! + counts.get('Hybrid')!)
  const remoteByTheHour = await titles('ben', { filters: '["1","12"]' })
  expect(remoteByTheHour).toEqual(['Guitar teacher, online'])
})

test('a list holds what is near, and from everywhere what needs no place', async () => {
  // An onsite job, while the web designer's is a remote one of the same poster, so the kind of
  // work makes the difference and not the zip code.
  const far = 'Caretaker for our office in Cambridge'
  expect(await titles('ben')).not.toContain(far)
  expect(await titles('ben')).toContain('Web designer for small shops')
  expect(await titles('ben', { zipcode: '02139' })).toContain(far)
  expect(await titles('ben', { radius: 3000 })).toContain(far)
  // The worktype isn't the remote one here, so it is the empty zip code that makes the job show on
  // the other side of the country.
  await add('ben', { title: 'No place at all', worktype: '4', job_location: '' })
  expect(await titles('amara', { zipcode: '90001' })).toContain('No place at all')
})

test.each([
  ['barista', ['Weekend barista']],
  ['latte baker', ['Weekend barista']],
  ['sloan guitar', ['Guitar teacher, online']],
  ['watercolour teaching', ['Teacher for watercolour evenings']],
  ['%', []],
])('the words "%s" are looked for in title, company, category and keywords', async (keyword, found) => {
  // Each word has to be found somewhere in the job, not necessarily in the same field. The percent
  // sign finds nothing, since it is looked for as a character; as a wildcard it would match every
  // job.
  expect(await titles('ben', { keyword })).toEqual(found)
})

test('jobs that wait, were refused or are for members only show to those whom they concern', async () => {
  const { pending, rejected, scheduled, forMakers } = theosJobs
  const hidden = [pending, rejected, scheduled, forMakers]
  // Joins the search and Theo's store page, so a job that slips through either of them is noticed.
  const seenBy = async (name: Neighbour) => {
    const { data: ofTheo } = await server.post(jobsApi.SELLER_JOB_LIST, {
      ...server.signIn(name),
      seller_id: people.theo.user_id,
    })
    const listed = [...(await listAll(name)), ...(ofTheo ?? [])].map(({ id }) => id)
    return hidden.filter(({ id }) => listed.includes(id))
  }
  expect(await seenBy('ben')).toEqual([])
  expect(await seenBy('amara')).toEqual([forMakers])
  // Even Theo doesn't meet his waiting, refused and scheduled jobs in the public lists; they are
  // in his own list further down.
  expect(await seenBy('theo')).toEqual([forMakers])

  for (const { id } of hidden) {
    // Ben gets one and the same message for all four, whatever the reason is. The poster still
    // opens each of them.
    expect(await detail('ben', id)).toMatchObject({
      status: false,
      message: 'This job is no longer available, or only for members.',
    })
    expect(await detail('theo', id)).toMatchObject({ status: true, data: { job_id: id } })
    const saving = { ...server.signIn('ben'), job_id: id, status: '1' }
    expect(await server.post(jobsApi.JOB_LIST_BOOKMARK, saving)).toMatchObject({ status: false })
  }
  const { data: own } = await server.post(jobsApi.USER_JOB_LIST, server.signIn('theo'))
  // In the order of the hidden jobs: waiting, refused, scheduled, for members. The scheduled one
  // is already approved, so it is its time alone that holds it back.
  const states = hidden.map(({ id }) => own?.find((job) => job.id === id))
  expect(states.map((job) => [job?.admin_status, job?.is_schedule])).toEqual([
    ['0', '0'],
    ['2', '0'],
    ['1', '1'],
    ['1', '0'],
  ])
})

test('a scheduled job shows at its time, as the newest', async () => {
  const { id } = theosJobs.scheduled
  // Moves the job's time to now instead of waiting for it. The creation time moves along, because
  // the list is sorted by age.
  server.db.update('job', { job_id: id }, { due_at: new Date(), created_at: new Date() })
  expect((await listPage('ben'))[0]).toMatchObject({ id })
})

test('a bookmark sets a state, and the last saved comes first', async () => {
  const amara = server.signIn('amara')
  const saved = async () => (await server.post(jobsApi.SAVED_JOB_LIST, amara)).data?.map(({ title }) => title)
  const mark = (job_id: string, status: string) => server.post(jobsApi.JOB_LIST_BOOKMARK, { ...amara, job_id, status })
  // These two come from the demo data, which saves the assistant first and the barista after it.
  expect(await saved()).toEqual(['Weekend barista', 'Studio assistant'])

  const [bike] = await listPage('amara', { keyword: 'mechanic' })
  expect(bike?.bookmark).toBe('0')
  await mark(bike!.id, '1')
  // Sent twice on purpose: the second call must leave the bookmark set, where a toggle would
  // remove it. The same goes for taking it away below.
  await mark(bike!.id, '1')
  expect((await listPage('amara', { keyword: 'mechanic' }))[0]?.bookmark).toBe('1')
  // Ben looks at the same job and has no bookmark on it.
  expect((await listPage('ben', { keyword: 'mechanic' }))[0]?.bookmark).toBe('0')
  expect(await saved()).toEqual(['Bike mechanic', 'Weekend barista', 'Studio assistant'])
  await mark(bike!.id, '0')
  await mark(bike!.id, '0')
  expect(await saved()).toEqual(['Weekend barista', 'Studio assistant'])
})

test.each([
  ['Please enter job title.', { title: '   ' }],
  ['Please select category.', { category: '999' }],
  ['The worktype is not valid.', { worktype: '9' }],
  ['Please enter zip code.', { job_location: '00000' }],
  ['Please provide at least one how people will apply detail.', { phone: '' }],
  ['The amount is not valid.', { amount: 'a lot', rate: '1' }],
  ['The amount is not valid.', { amount: '-5', rate: '1' }],
  ['Please enter a fixed amount or a pay range, not both.', { amount: '5', range_min: '1', range_max: '2', rate: '1' }],
  ['Please enter max amount.', { range_min: '1', rate: '1' }],
  ['Please choose a picture.', { company_logo: new File(['<svg/>'], 'logo.png') }],
  ['Scheduling is not available for your account.', { is_schedule: '1', schedule_date: '2040-01-01', timezone: 'UTC' }],
  ['Please add a card for checkout.', { category: '11', pay_amount: '6.00', attempt_id: 'a' }],
  ['The price has changed. Please check it and try again.', { category: '11', pay_amount: '0.01', attempt_id: 'a' }],
])('refuses a job: %s', async (message, fields) => {
  expect(await add('ben', fields)).toMatchObject({ status: false, message })
  // Ben has no demo jobs, so a row here could only come from the refused request. There must be no
  // charge for it either.
  expect(server.db.all(`SELECT 1 FROM job WHERE user_id = '103'`)).toEqual([])
  expect(server.chargesOf('ben')).toEqual([])
})

test('a job takes its town from the zip code, and a published one can’t be scheduled', async () => {
  const added = await add('theo', {
    city_id: 'Paris',
    state_id: 'TX',
    tag: '["Bread"]',
    company_logo: samplePicture(),
  })
  const { job_id } = added.data!
  const { data } = await detail('theo', job_id)
  // The town sent along was Paris in TX, yet the answer follows the zip code 07040. The worktype
  // comes back twice, as a label and as its code.
  expect(data).toMatchObject({
    city_name: 'Maplewood',
    state_id: 'NJ',
    worktype: 'Onsite',
    worktype_id: '2',
    tag: ['Bread'],
  })
  const logo = await fetch(new URL(data!.company_logo, server.address))
  expect(logo.headers.get('content-type')).toBe('image/webp')

  // Has no logo, and an edit replaces the job as a whole: the picture is gone once the edit
  // further down succeeds.
  const edit = { ...server.signIn('theo'), ...baker, job_id }
  // Two days ahead, so the time itself is no reason to refuse. fromNow puts a space between date
  // and time, and the form wants hours and minutes: '09:30:00' is cut to '09:30'.
  const [schedule_date = '', time = ''] = fromNow(48 * hour).split(' ')
  const schedule = { is_schedule: '1', schedule_date, schedule_time: time.slice(0, 5), timezone: 'UTC' }
  const answer = await server.post(jobsApi.JOB_EDIT, { ...edit, ...schedule })
  expect(answer.message).toBe('A published job can’t be scheduled again.')
  await server.post(jobsApi.JOB_EDIT, { ...edit, title: 'Head baker' })
  expect((await detail('theo', job_id)).data).toMatchObject({ title: 'Head baker', company_logo: '' })
})

test('a retry after a lost answer leaves no second logo behind', async () => {
  // The same attempt_id both times marks the second request as a repetition of the first. The
  // picture is made anew for each, as a real retry would upload it again.
  const send = () => add('theo', { attempt_id: 'a', company_logo: samplePicture() })
  const first = await send()
  const kept = readdirSync(server.uploads)
  expect(kept).toHaveLength(1)
  // The same answer means the same job id, so no second job was made.
  expect(await send()).toEqual(first)
  expect(readdirSync(server.uploads)).toEqual(kept)
})

test('a logo that an edit sends back stays at its address, so that the edit can be sent again', async () => {
  const { job_id } = (await add('theo', { company_logo: samplePicture() })).data!
  const { company_logo } = (await detail('theo', job_id)).data!
  // Bears the name of the stored file, as the app would send back a logo that the user didn't
  // touch.
  const sentBack = samplePicture(basename(company_logo))
  const edit = { ...server.signIn('theo'), ...baker, job_id, company_logo: sentBack }
  await server.post(jobsApi.JOB_EDIT, edit)
  expect((await detail('theo', job_id)).data).toMatchObject({ company_logo })
  // One file, still under its old name: the edit neither added a copy nor removed the original.
  expect(readdirSync(server.uploads)).toEqual([basename(company_logo)])
})

test('only the poster edits and boosts a job, and a boost moves it up', async () => {
  // Theo's job, as the search for 'potter' finds it. Ben and Amara fail with it below, and Theo
  // succeeds.
  const [last] = (await listAll('ben', { keyword: 'potter' })).slice(-1)
  const job_id = last!.id
  for (const name of ['ben', 'amara'] as const) {
    const asker = { ...server.signIn(name), job_id }
    expect(await server.post(jobsApi.JOB_EDIT, { ...asker, ...baker })).toMatchObject({
      message: 'This belongs to another account.',
    })
    expect(await server.post(boostIsEnable.JOB_BOOST, asker)).toMatchObject({ status: false })
  }
  // Makes sure that the job isn't on top already, otherwise the check after the boost would prove
  // nothing.
  expect((await listPage('ben'))[0]?.id).not.toBe(job_id)
  expect(await server.post(boostIsEnable.JOB_BOOST, { ...server.signIn('theo'), job_id })).toMatchObject({
    status: true,
  })
  expect((await listPage('ben'))[0]?.id).toBe(job_id)
})

test('a company’s text stands in for what its poster hasn’t written about themselves', async () => {
  const aboutOf = async (name: Neighbour) =>
    (await server.post(sellerApi.GET_PROFILE, { seller_id: people[name].user_id })).data?.about_store
  // Fiona's bookseller job allows its company text in the profile. None of Grace's jobs does, so
  // hers stays empty.
  expect(await aboutOf('fiona')).toBe('A bookshop with more chairs than it needs.')
  expect(await aboutOf('grace')).toBe('')
  await add('theo', { company_about: 'Only for the job.', display_about_public: '1' })
  // Theo has written about himself, and that goes before the text of a job, even one that may be
  // shown.
  expect(await aboutOf('theo')).toBe(people.theo.about_store)
})

test('what a job costs and how to apply is told to those who may know', async () => {
  const [job] = await listPage('ben', { keyword: 'digitising' })
  // Rows of the list carry no contact details; those come with the job's page, which Ben may open
  // as well.
  expect(job).not.toHaveProperty('email')
  expect((await detail('jonas', job!.id)).data?.paidDetails?.id).toBeTruthy()
  const { data } = await detail('ben', job!.id)
  expect(data).toMatchObject({ email: 'jonas@vicinora.example' })
  // The same page that tells Jonas about his payment leaves it out for Ben, together with the
  // review state.
  expect(data).not.toHaveProperty('paidDetails')
  expect(data).not.toHaveProperty('admin_status')
})
