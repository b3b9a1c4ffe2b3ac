import type { Page } from '@playwright/test'
import { dealList } from '../../server/features/deals/demo/dealList'
import { expect, openTab, press, select, tapPush, test, toast } from '../harness'
import { beside, button, control, dialog, field, heading, shown } from '../locators'
import { onPhone } from '../phones'
import { chooseCard } from '../steps/checkoutPage'
import { openDeals, showTab, tick } from '../steps/dealPage'
import { backToForm, describeEvent, publishEvent, startEvent } from '../steps/eventFormPage'
import { jobCard } from '../steps/jobPage'
import { logInAs } from '../steps/loginPage'
import { openStore } from '../steps/pagesPage'
import { addMedia } from '../steps/wizardPage'

/** The bar at the foot, which is there until the store has opened, has an "Event" as well. */
const storeTab = (page: Page, name: string) =>
  page
    .getByRole('tablist')
    .filter({ has: page.getByRole('tab', { name: 'About' }) })
    .getByRole('tab', { name, exact: true })
    .click()

const eventCard = (page: Page, name: string) =>
  page.getByRole('button', { name }).filter({ visible: true, hasText: 'Start :' })

async function openSaved(page: Page, kind: string) {
  await press(page, 'Open menu')
  await dialog(page, 'Menu').getByRole('button', { name: 'Saved', exact: true }).click()
  await page.getByRole('tab', { name: kind, exact: true }).click()
}

/** Answers the host's question and asks to come. */
async function join(page: Page, answer: string) {
  await press(page, 'Join and RSVP')
  await field(page, 'What do you want to fire?').fill(answer)
  await press(page, 'Confirm')
  await expect(dialog(page, 'Complete Your Registration')).toBeVisible()
  await press(page, 'Confirm')
  await expect(shown(page, 'Waiting approval')).toBeVisible()
}

test('guests follow the link of an event, one of them through a first login, and its host lets them in', async ({
  page: theo,
  context,
  signIn,
  secondBrowser,
  newBrowser,
}) => {
  test.slow()
  const name = 'Raku night in the yard'
  await context.grantPermissions(['clipboard-read', 'clipboard-write'])
  await signIn('theo')
  await startEvent(theo)
  await addMedia(theo, 'scenes/star-watching.webp')
  await describeEvent(theo, name, 'Neighbourhood')
  await press(theo, 'RSVPs')
  await theo.getByRole('switch', { name: 'Require Guest Approval' }).click()
  await backToForm(theo)
  await press(theo, 'Add Questionnaire')
  await theo.getByRole('switch', { name: 'Questionnaire' }).click()
  await field(theo, 'Question 1').fill('What do you want to fire?')
  await control(theo, 'checkbox', 'Required').check()
  await press(theo, 'Save')
  await publishEvent(theo)
  await press(theo, 'Skip')
  await expect(heading(theo, 'Your Events')).toBeVisible()
  await press(theo, `Share: ${name}`)
  if (!onPhone()) await expect(toast(theo)).toHaveText(/^Copied/)
  const link = (await theo.evaluate(() => navigator.clipboard.readText())).split('\n').at(-1)!

  // Ben has never opened the app.
  const ben = await newBrowser()
  await ben.goto(link)
  await logInAs(ben, 'ben')
  await field(ben, 'Zipcode').fill('07079')
  await press(ben, 'Save Location')
  await expect(heading(ben, name)).toBeVisible()
  await join(ben, 'A bowl with a chip')

  await tapPush(theo, 'Ben Okafor would like to come')
  await expect(heading(theo, name)).toBeVisible()
  await expect(shown(theo, 'Going (1)')).toBeVisible()
  await press(theo, 'Insights')
  await press(theo, 'Waiting approval: Ben Okafor')
  await expect(shown(theo, 'Ans: A bowl with a chip')).toBeVisible()
  await select(theo, 'Select the status', 'Approve')
  await press(theo, 'Submit')
  await expect(shown(ben, 'Approved')).toBeVisible()

  const amara = await secondBrowser('amara')
  await amara.goto(link)
  await join(amara, 'Three cups')
  await press(amara, 'Save')
  await expect(button(amara, 'Remove from saved')).toBeVisible()
  await tapPush(theo, 'Amara Reyes would like to come')
  await press(theo, 'Insights')
  await press(theo, 'Waiting approval: Amara Reyes')
  await select(theo, 'Select the status', 'Reject')
  await press(theo, 'Submit')
  await expect(shown(amara, 'Waiting approval')).toBeHidden()

  await press(ben, 'Back')
  await openTab(ben, 'Event')
  await ben.getByRole('tab', { name: 'GOING' }).click()
  await expect(eventCard(ben, name)).toHaveCount(1)

  await press(amara, 'Back')
  await openSaved(amara, 'EVENTS')
  await expect(shown(amara, name)).toBeVisible()
  await press(amara, 'Back')
  await openTab(amara, 'Pages')
  await openStore(amara, 'Lindqvist Stoneware')
  await storeTab(amara, 'Event')
  await expect(shown(amara, name)).toBeVisible()
})

test('a deal is bought and redeemed, a job and the deal are saved, and all know of it', async ({ page, signIn }) => {
  test.slow()
  const deal = dealList.firstBowl.name
  const job = 'Potter for the second wheel'
  await signIn('amara')
  await openTab(page, 'Pages')
  await openStore(page, 'Lindqvist Stoneware')
  await expect(heading(page, 'Theo Lindqvist')).toBeVisible()
  await storeTab(page, 'Jobs')
  await jobCard(page, job).click()
  await press(page, 'Save')
  await expect(button(page, 'Remove from saved')).toBeVisible()
  await press(page, 'Back')
  await storeTab(page, 'Deals')
  await press(page, deal)
  await press(page, 'Save')
  await tick(page, 'One evening for one, $45.00', '2')
  await press(page, 'Buy Now')
  await chooseCard(page)
  await press(page, 'Place Order')
  await expect(heading(page, 'Your Items')).toBeVisible()
  await press(page, 'Redeem Deal')
  await press(page, 'Redeem All')
  await press(page, 'CONFIRM REDEEM')
  await expect(button(page, 'Redeem Deal')).toBeHidden()
  await press(page, 'Back')
  await press(page, 'Back')
  await press(page, 'Back')

  await openSaved(page, 'JOBS')
  await expect(jobCard(page, job)).toBeVisible()
  await page.getByRole('tab', { name: 'DEALS', exact: true }).click()
  await expect(button(page, deal)).toBeVisible()
  await press(page, 'Back')
  await openDeals(page)
  await showTab(page, 'My Deals')
  await button(page, deal).first().click()
  await expect(beside(page, 'Quantity :-')).toHaveText('2')
})
