import type { Locator, Route } from '@playwright/test'
import { jobsApi, locationApi } from '@/core/api/endpoints'
import { theosJobs } from '../server/features/jobs/demo/jobTexts'
import type { TestBackend } from '../server/testing'
import { onlyInChromium } from './firefox'
import { scroll } from './gestures'
import { expect, expectAccessible, loseNextAnswer, openRoute, press, select, sliceOf, test, toast } from './harness'
import { button, dialog, field, heading, shown } from './locators'
import { lossesToTell } from './phones'
import { addCard, savedCard } from './steps/feePage'
import { addLogo, chooseCategory, fillJob, jobCard, openJobs, skipSharing } from './steps/jobPage'
import { logInAs } from './steps/loginPage'

const jobsNamed = ({ db }: TestBackend, title: string) => db.all('SELECT * FROM job WHERE title = ?', title)

test('Ben narrows the jobs down, reads to their end, follows a poster and applies in three ways', async ({
  page,
  signIn,
  backend,
}) => {
  test.slow()
  const opened: string[] = []
  await page.exposeFunction('note', (address: string) => void opened.push(address))
  await page.addInitScript(() => {
    Object.assign(window, { open: (address: string) => Reflect.get(window, 'note')(address) })
  })
  const browser = await page.context().newCDPSession(page)
  await browser.send('Page.enable')
  browser.on('Page.frameRequestedNavigation', ({ url }) => void opened.push(url))
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write'])
  await signIn('ben')
  await openJobs(page)
  await expect(jobCard(page, 'Weekend barista')).toBeVisible()
  await expectAccessible(page)

  await expect(async () => {
    await scroll(page, 3000)
    await expect(shown(page, 'You are all caught Up!')).toBeVisible({ timeout: 300 })
  }).toPass()

  const strip = (name: string) => button(page, name).first()
  await scroll(page, -400)
  await strip('Remote').click()
  await expect(jobCard(page, 'Guitar teacher, online')).toBeVisible()
  await expect(jobCard(page, 'Weekend barista')).toHaveCount(0)

  // A sheet that is left by Back applies what was chosen in it.
  await press(page, 'Filters')
  await dialog(page).getByRole('button', { name: 'Hourly', exact: true }).click()
  await expectAccessible(page)
  await page.goBack()
  await expect(jobCard(page, 'Web designer for small shops')).toHaveCount(0)
  await expect(jobCard(page, 'Guitar teacher, online')).toBeVisible()
  await press(page, 'Filters')
  await dialog(page).getByRole('button', { name: 'Reset' }).click()
  await expect(jobCard(page, 'Weekend barista')).toBeVisible()

  await field(page, 'Search Jobs').fill('baker  street ')
  await field(page, 'Search Jobs').press('Enter')
  await expect(heading(page, 'Job Search')).toBeVisible()
  await expect(field(page, 'Search ..')).toHaveValue('baker street')
  await field(page, 'Search ..').fill('astronaut')
  await field(page, 'Search ..').press('Enter')
  await expect(shown(page, 'No Search Job found.')).toBeVisible()
  await press(page, 'Clear')
  await expect(jobCard(page, 'Weekend barista')).toBeVisible()
  // A filter narrows what stands in the box.
  await field(page, 'Search ..').fill('cleaner')
  await strip('Part-time').click()
  await expect(jobCard(page, 'Evening cleaner for the coffee bar')).toBeVisible()
  await expect(jobCard(page, 'Weekend barista')).toHaveCount(0)
  await field(page, 'Search ..').fill('barista')
  await field(page, 'Search ..').press('Enter')
  await jobCard(page, 'Weekend barista').click()

  await expect(heading(page, 'Job description')).toBeVisible()
  await expectAccessible(page)
  await press(page, 'Save')
  await page.getByRole('button', { name: 'Follow: Grace Kim' }).click()
  await expect(page.getByRole('button', { name: 'Following: Baker Street Coffee' })).toBeVisible()
  await press(page, 'Apply Now')
  await press(page, 'Call to apply')
  await press(page, 'Email to apply')
  await expect(toast(page)).toHaveText('Email copied - grace@vicinora.example')
  expect(opened).toEqual(['https://baker-street-coffee.example/jobs', 'tel:9735550111'])
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe('grace@vicinora.example')
  expect(backend.db.all(`SELECT job_id FROM job_bookmark WHERE user_id = '103'`)).toHaveLength(1)

  await press(page, 'Back')
  await expect(button(page, 'Remove from saved: Weekend barista')).toBeVisible()
  // The list shows the bookmark too, and what has changed in the neighbourhood meanwhile.
  backend.db.update('job', { title: 'Bike mechanic' }, { title: 'Bike doctor' })
  await press(page, 'Back')
  await expect(button(page, 'Remove from saved: Weekend barista')).toBeVisible()
  await expect(jobCard(page, 'Bike doctor')).toBeVisible()
})

test('a guest with a link to a job logs in and sees it, or goes back and leaves it', async ({ page, visit }) => {
  await visit('/JobDetailScreen/60000')
  await press(page, 'Close')
  await expect(page).toHaveURL('/')
  await expect(button(page, 'Login')).toHaveCount(0)

  await visit('/JobDetailScreen/60000')
  await logInAs(page, 'amara')
  await expect(heading(page, 'Job description')).toBeVisible()
  await expect(button(page, 'Remove from saved')).toBeVisible()
})

test('Amara posts a job, changes its category half-way, and Ben finds it; her next one knows the company', async ({
  page,
  signIn,
  backend,
}) => {
  test.slow()
  await signIn('amara')
  await openJobs(page)
  await press(page, 'Job Post')
  await expect(heading(page, 'Find your next hire on Vicinora')).toBeVisible()
  await expectAccessible(page)
  await press(page, 'Skip')
  await press(page, 'Next')
  await expect(toast(page)).toHaveText('Please select category.')
  await expectAccessible(page)
  await chooseCategory(page, 'Food & Drink')
  await press(page, 'Submit')
  await expect(toast(page)).toHaveText('Please enter job title.')
  await fillJob(page, 'Sunflower counter')
  await expect(shown(page, 'Maplewood, NJ')).toBeVisible()
  await field(page, 'Skill keywords (optional)').fill('seed sorting')
  await field(page, 'Skill keywords (optional)').press('Enter')
  await expect(button(page, 'Remove seedsorting')).toBeVisible()
  await expectAccessible(page)

  await press(page, 'Pay information')
  await page.getByRole('tab', { name: 'Pay Range' }).click()
  await field(page, 'Min (optional)').fill('18.505')
  await press(page, 'Save')
  await expect(toast(page)).toHaveText('Please select rate type.')
  await select(page, 'Rate Type', 'Hourly')
  await press(page, 'Save')
  await expect(toast(page)).toHaveText('Please enter max amount.')
  await field(page, 'Max (optional)').fill('22')
  await expectAccessible(page)
  await press(page, 'Save')

  await press(page, 'Company details')
  await field(page, 'Company name (optional)').fill('Reyes Fields')
  await field(page, 'Website (optional)').fill('reyes')
  await addLogo(page, 'shops/garden-centre.webp')
  await expectAccessible(page)
  await press(page, 'Back')
  await press(page, 'Submit')
  await expect(toast(page)).toHaveText('Please enter valid company website link.')

  await press(page, 'Job Category, Food & Drink')
  await chooseCategory(page, 'Garden & Farm')
  await expect(field(page, 'Job Title')).toHaveValue('Sunflower counter')
  await press(page, 'Company details')
  await expect(field(page, 'Company name (optional)')).toHaveValue('Reyes Fields')
  await field(page, 'Website (optional)').fill('www.reyes.example')
  await press(page, 'Back')
  await press(page, 'Submit')
  await expect(shown(page, 'Success')).toBeVisible()
  await skipSharing(page)
  await expect(jobCard(page, 'Sunflower counter')).toBeVisible()
  await expect(shown(page, 'Approved')).toBeVisible()
  await expectAccessible(page)
  expect(jobsNamed(backend, 'Sunflower counter')).toMatchObject([
    { category_id: '4', range_min: '18.50', range_max: '22', rate: '1', company_logo: expect.stringMatching(/jpg$/) },
  ])

  await loseNextAnswer(page, jobsApi.COMAPNY_DETAILS, lossesToTell())
  await press(page, 'Post a job')
  await press(page, 'Next')
  await chooseCategory(page, 'Food & Drink')
  await expect(field(page, 'Job Title')).toHaveValue('')
  await expect.poll(async () => (await sliceOf(page, 'jobForm')).hasCompany).toBe(true)
  await press(page, 'Company details')
  await expect(field(page, 'Company name (optional)')).toHaveValue('Reyes Fields')
  await expect(button(page, 'Remove photo 1')).toBeVisible()

  await signIn('ben')
  await openJobs(page)
  await expect(jobCard(page, 'Sunflower counter')).toBeVisible()
})

test('in a paid category Amara pays once, whatever happens on the way, and an edit costs nothing', async ({
  page,
  signIn,
  backend,
}) => {
  test.slow()
  const payWith = async (number: string) => {
    await press(page, 'Submit')
    await addCard(page, number)
  }
  await signIn('amara')
  onlyInChromium('the fields of requests')
  // Both the list of categories and the form have loaded the fee before it was raised.
  const old = async (route: Route) => {
    const response = await route.fetch()
    await route.fulfill({ response, body: (await response.text()).replaceAll('"4.00"', '"3.00"') })
  }
  await page.route(`**${jobsApi.JOB_CATEGORY}`, old, { times: 2 })
  await openRoute(page, 'FindJob')
  await press(page, 'Next')
  await chooseCategory(page, 'Office & Management')
  await fillJob(page, 'Keeper of lists')
  await payWith('4242424242424242')
  await expect(toast(page)).toHaveText('The price has changed. Please check it and try again.')
  await press(page, 'Submit')
  await expect(shown(page, '$ 4.00')).toBeVisible()
  await press(page, 'Back')
  await expect(field(page, 'Job Title')).toHaveValue('Keeper of lists')

  await payWith('4000000000000002')
  await expect(toast(page)).toContainText('declined')
  await expect(field(page, 'Job Title')).toHaveValue('Keeper of lists')
  await loseNextAnswer(page, jobsApi.JOB_ADD)
  await payWith('4242424242424242')
  await expect(toast(page)).toHaveText('Network Error')
  await payWith('4242424242424242')
  await expect(shown(page, 'Success')).toBeVisible()

  // Back goes on as "Done" does.
  await page.goBack()
  await press(page, 'Skip')
  await expect(heading(page, 'Your Job')).toBeVisible()
  expect(jobsNamed(backend, 'Keeper of lists')).toHaveLength(1)
  expect(backend.chargesOf('amara')).toMatchObject([{ amount: 400 }])

  // A refusal without a reason waits for "Retry", while a lost request is repeated by itself.
  const refusal = { status: false, message: '', data: [] }
  await page.route(`**${jobsApi.JOB_DETAILS}`, (route) => route.fulfill({ json: refusal }), { times: 1 })
  await press(page, 'Menu: Keeper of lists')
  await press(page, 'Edit')
  await expect(button(page, 'Next')).toHaveCount(0)
  await press(page, 'Retry')
  await press(page, 'Next')
  await field(page, 'Job Title').fill('Keeper of long lists')
  await press(page, 'Submit')
  await skipSharing(page)
  await expect(jobCard(page, 'Keeper of long lists')).toBeVisible()
  expect(jobsNamed(backend, 'Keeper of long lists')).toHaveLength(1)
  expect(backend.chargesOf('amara')).toHaveLength(1)
})

test('a long word in a company’s name ends before the button beside it', async ({ page, signIn, backend }) => {
  const name = 'Maplewoodcoffeeroasters'.repeat(3)
  backend.db.run("UPDATE job SET company_name = ? WHERE job_id = '60000'", name)
  await signIn('amara')
  await openRoute(page, 'JobDetailScreen', { job_id: '60000' })
  const boxOf = async (element: Locator) => (await element.boundingBox())!
  const follow = await boxOf(button(page, `Follow: ${name}`))
  const { x, width } = await boxOf(button(page, name).getByText(name))
  expect(x + width).toBeLessThan(follow.x)
})

test('the ways to apply can be saved while a keyboard leaves little of a small phone', async ({ page, signIn }) => {
  await signIn('amara')
  await openRoute(page, 'JobCategory')
  await chooseCategory(page, 'Food & Drink')
  await press(page, 'How people will apply')
  await field(page, 'Email').fill('jobs@vicinora.example')
  await page.setViewportSize({ width: 320, height: 330 })
  await press(page, 'Save')
  await expect(dialog(page)).toHaveCount(0)
})

test('a job can be posted while nobody answers where its zip code is', async ({ page, signIn, backend }) => {
  await page.route(`**${locationApi.VERIFY_ZIPCODE}`, (route) => route.abort())
  await signIn('amara')
  await openRoute(page, 'JobCategory')
  await chooseCategory(page, 'Food & Drink')
  await fillJob(page, 'Sunflower counter')
  await press(page, 'Submit')
  await expect(shown(page, 'Success')).toBeVisible()
  expect(jobsNamed(backend, 'Sunflower counter')).toMatchObject([{ zipcode: '07040' }])
})

test('Theo sees each state of his jobs, boosts one for free and then paid, and it leads Ben’s list', async ({
  page,
  signIn,
  backend,
}) => {
  test.slow()
  await signIn('theo')
  await openRoute(page, 'MyJobList')
  for (const text of ['Scheduled', 'Pending']) await expect(shown(page, text)).toBeVisible()
  const potter = 'Potter for the second wheel'
  await press(page, `Boost: ${potter}`)
  await expect(toast(page)).toHaveText('Your job has been boosted.')
  await press(page, `Boost: ${potter}`)
  await dialog(page).getByRole('button', { name: 'Boost', exact: true }).click()
  await savedCard(page).click()
  await press(page, 'Confirm Payment')
  await expect(dialog(page)).toContainText('Your Item has been boosted.')
  expect(backend.chargesOf('theo')).toMatchObject([{ amount: 299 }])

  await signIn('ben', `/JobDetailScreen/${theosJobs.forMakers.id}`)
  await expect(shown(page, 'This job is no longer available, or only for members.').first()).toBeVisible()
  await signIn('ben')
  await openJobs(page)
  await expect(page.getByRole('button', { name: /(Today|Yesterday|ago), / }).first()).toHaveAccessibleName(
    new RegExp(`^${potter}`),
  )
})
