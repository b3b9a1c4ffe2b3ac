import type { Page } from '@playwright/test'
import dayjs from 'dayjs'
import { today } from '@/toolkit/rules/dates'
import { dealList, idOfDeal } from '../server/features/deals/demo/dealList'
import { demoVideo } from '../server/photos/demoVideo'
import type { TestBackend } from '../server/testing'
import { expect, expectAccessible, openRoute, press, select, test, toast } from './harness'
import { button, control, dialog, field, heading, shown } from './locators'
import { setTime } from './phones'
import { addMedia } from './steps/wizardPage'

const day = (days: number) => dayjs().add(days, 'day').format('YYYY-MM-DD')

/** Nothing leads there before there is a profile. */
async function openOwnDeals(page: Page) {
  await openRoute(page, 'UserDealList')
  await expect(heading(page, 'Manage Deals')).toBeVisible()
}

/** A deal as it is kept, with its options. */
const stored = ({ db }: TestBackend, deals_id: string) => ({
  deal: db.get<{ deals_name: string }>('SELECT * FROM deal WHERE deals_id = ?', deals_id),
  options: db.all<{ buyer_amount: string }>('SELECT * FROM deal_option WHERE deals_id = ? ORDER BY place', deals_id),
})

test('Theo posts a coupon deal with its media, shares and boosts it, and sees that Ben has looked', async ({
  page,
  signIn,
  backend,
}) => {
  test.slow()
  const name = 'Second cup free'
  await signIn('theo')
  await openOwnDeals(page)
  await press(page, 'Give Deal')
  await expect(field(page, 'Enter Business or Venue Name')).toHaveValue('Lindqvist Stoneware')
  await expect(field(page, 'Enter Business Website')).toHaveValue('https://lindqviststoneware.example')
  // Nothing has been typed that could be lost.
  await press(page, 'Back')
  await expect(heading(page, 'Manage Deals')).toBeVisible()

  await press(page, 'Give Deal')
  await press(page, 'End Date*')
  await expect(toast(page)).toHaveText('Please select start date.')
  await addMedia(page, 'products/stoneware-teapot.webp', 'products/noodle-bowls.webp')
  await addMedia(page, demoVideo.file)
  await field(page, 'Deals title*').fill(name)
  await press(page, 'Select Category*')
  await dialog(page).getByRole('button', { name: 'Food & Drink' }).click()
  await setTime(page.getByLabel('Start Date*'), day(0))
  await setTime(page.getByLabel('End Date*'), day(30))
  await field(page, 'Enter Address or specify On-Site/Mobile*').fill('12 Oak Road')
  await field(page, 'Zipcode*').fill('07040')
  await expect(shown(page, 'Maplewood, NJ')).toBeVisible()
  await expectAccessible(page)

  await press(page, 'More options')
  await press(page, 'Save')
  await expect(toast(page)).toHaveText('Please enter discount code')
  await control(page, 'radio', 'Auto generate code').click()
  await expect(field(page, 'Discount Code')).toHaveValue(/^VD-\d{6}$/)
  await control(page, 'radio', 'Flat Rate discount').click()
  await field(page, 'Discount value $').fill('3.50')
  await expectAccessible(page)
  await press(page, 'Save')

  await page.getByRole('button', { name: 'Post Deals' }).dblclick()
  await press(page, 'Done')
  await dialog(page).getByRole('radio', { name: 'Everyone' }).click()
  await dialog(page).getByRole('checkbox', { name: 'Maplewood Makers' }).check()
  await press(page, 'Share Now')
  await expect(heading(page, 'Manage Deals')).toBeVisible()
  await expect(toast(page)).toHaveText('Your Deal will go live shortly.')
  await expect(shown(page, '$3.50 Off coupon code')).toBeVisible()

  const posted = backend.db.all<{ deals_id: string }>('SELECT deals_id FROM deal WHERE deals_name = ?', name)
  expect(posted).toHaveLength(1)
  const { deals_id } = posted[0]!
  expect(backend.db.all('SELECT members_only FROM community_share WHERE item_id = ?', deals_id)).toHaveLength(1)
  const media = () => backend.db.get('SELECT json_array_length(media) AS files FROM deal WHERE deals_id = ?', deals_id)
  await expect.poll(media).toEqual({ files: 3 })

  await press(page, `Boost: ${name}`)
  await expect(toast(page)).toHaveText('Your deal has been boosted.')
  await expectAccessible(page)

  await signIn('ben', `/DealsDetails/${deals_id}`)
  await expect(heading(page, name)).toBeVisible()
  await signIn('theo', `/DealsDetails/${deals_id}`)
  await press(page, 'Insights')
  await expect(dialog(page).getByText('Viewed')).toBeVisible()
  await expect(dialog(page).getByText('1', { exact: true })).toBeVisible()
})

test('Theo discards a price and saves his voucher deal as it was, and then changes the price for new buyers', async ({
  page,
  signIn,
  backend,
}) => {
  test.slow()
  const deals_id = idOfDeal('firstBowl')
  const before = stored(backend, deals_id)
  const purchases = () => backend.db.all('SELECT * FROM deal_purchase_line ORDER BY order_id, place')
  const bought = purchases()

  const openPrices = async () => {
    await press(page, `Edit: ${before.deal?.deals_name}`)
    await expect(field(page, 'Deals title*')).toHaveValue(before.deal!.deals_name)
    await press(page, 'More options')
    await page.getByLabel('Regular Price ($)').first().fill('80')
    await expect(shown(page, '$ 54.00')).toBeVisible()
  }
  const saveChanges = async () => {
    await press(page, 'Save Changes')
    await press(page, 'Done')
    await press(page, 'Skip')
    await expect(heading(page, 'Manage Deals')).toBeVisible()
  }

  await signIn('theo')
  await openOwnDeals(page)
  await openPrices()
  await expectAccessible(page)
  await press(page, 'Back')
  await press(page, 'NO')
  await expect(page.getByLabel('Regular Price ($)').first()).toHaveValue('80')
  await page.goBack()
  await press(page, 'YES')
  await saveChanges()
  expect(stored(backend, deals_id)).toEqual(before)

  await openPrices()
  await press(page, 'Save')
  await saveChanges()
  expect(stored(backend, deals_id).options[0]).toMatchObject({ buyer_amount: '60.00' })
  expect(purchases()).toEqual(bought)
  expect(bought.length).toBeGreaterThan(0)
})

test('what was typed of a deal is given up only after a question, and the next deal begins empty', async ({
  page,
  signIn,
}) => {
  await signIn('theo')
  await openOwnDeals(page)
  const link = `https://studio.example/?from=${'vicinora-'.repeat(40)}`
  await press(page, 'Give Deal')
  await select(page, 'Select Type*, In Person', 'Online')
  await field(page, 'Enter Website Link*').fill(link)
  await page.goBack()
  await press(page, 'NO')
  await expect(field(page, 'Enter Website Link*')).toHaveValue(link)
  await press(page, 'Back')
  await press(page, 'YES')
  await press(page, 'Give Deal')
  await expect(field(page, 'Enter Address or specify On-Site/Mobile*')).toHaveValue('')
  await press(page, 'Back')
  await expect(heading(page, 'Manage Deals')).toBeVisible()
})

test('Theo takes the coupon off a deal by emptying it', async ({ page, signIn, backend }) => {
  const deals_id = idOfDeal('shelfCoupon')
  await signIn('theo')
  await openRoute(page, 'CreateDeals', { deals_id })
  await press(page, 'More options')
  await control(page, 'radio', 'Type your code').click()
  await press(page, 'Save')
  await expect(toast(page)).toHaveText('Please enter discount code')
  await field(page, 'Discount value').fill('')
  await press(page, 'Save')
  await press(page, 'Save Changes')
  await press(page, 'Done')
  await press(page, 'Skip')
  await expect(heading(page, 'Manage Deals')).toBeVisible()
  expect(stored(backend, deals_id).deal).toMatchObject({ service_type: '3', discount_code: '', discount_value: '' })
})

test('an edit that was left for that of another deal still holds its own deal on return', async ({ page, signIn }) => {
  const title = field(page, 'Deals title*')
  await signIn('theo')
  await openRoute(page, 'CreateDeals', { deals_id: idOfDeal('firstBowl') })
  await expect(title).not.toHaveValue('')
  const name = await title.inputValue()
  await openRoute(page, 'CreateDeals', { deals_id: idOfDeal('shelfCoupon') })
  await expect(title).not.toHaveValue(name)
  await press(page, 'Back')
  await expect(title).toHaveValue(name)
})

test('Oliver has no boost for his deal that has ended, and no edit brings it back', async ({ page, signIn }) => {
  await signIn('oliver')
  await openOwnDeals(page)
  await expect(shown(page, /EXPIRED/)).toBeVisible()
  await expect(button(page, 'Share with community: Free bell with every bike')).toBeVisible()
  await expect(button(page, 'Boost: Free bell with every bike')).toBeHidden()
  await press(page, 'Edit: Free bell with every bike')
  await press(page, 'Save Changes')
  await expect(toast(page)).toHaveText('Your deal has been saved.')
  await expect(heading(page, 'Manage Deals')).toBeVisible()
})

test.describe('on a phone that is a day ahead', () => {
  test.use({ timezoneId: 'Etc/GMT-14' })

  test('a deal is still on after an edit on the last day of its place', async ({ page, signIn, backend }) => {
    const timezone = 'Etc/GMT+12'
    const exp_date = `${today(timezone)} 23:59:59`
    backend.db.update('deal', { deals_id: idOfDeal('firstBowl') }, { timezone, exp_date })
    await signIn('theo')
    await openOwnDeals(page)
    await press(page, `Edit: ${dealList.firstBowl.name}`)
    await press(page, 'Save Changes')
    await expect(shown(page, /^Your listing is going live soon!/)).toBeVisible()
  })
})
