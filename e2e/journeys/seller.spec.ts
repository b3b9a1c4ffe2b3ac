import type { Page } from '@playwright/test'
import { people } from '../../server/features/accounts/demoPeople'
import { communities } from '../../server/features/communities/demoCommunities'
import { expect, openTab, press, pushesReach, select, tapPush, test, toast } from '../harness'
import { button, control, dialog, field, heading, shown, tiles } from '../locators'
import { openCommunity } from '../steps/communityPage'
import { savedCard } from '../steps/feePage'
import { searchFeed } from '../steps/feedPage'
import { search } from '../steps/marketplacePage'
import { expectMoneyToAddUp } from '../steps/money'
import { openHub } from '../steps/ordersHubPage'
import { openStore } from '../steps/pagesPage'
import { addVariants, describeItem, nextUntil } from '../steps/wizardPage'

const market = communities.market.name
const shop = 'Reyes Flower Cart'
const wreath = 'Dried flower wreath'
const news = 'Wreaths are back on the cart'

async function goPremium(page: Page) {
  await press(page, 'Open menu')
  await press(page, 'Go Premium')
  await press(page, 'Go Premium')
  await savedCard(page).click()
  await press(page, 'Save')
  await press(page, 'Go Premium')
  await expect(toast(page)).toHaveText('Congratulations! You have successfully obtained Premium!')
  await press(page, 'Back')
}

async function makePage(page: Page) {
  await openTab(page, 'Pages')
  await press(page, 'Create Page')
  await field(page, 'Business Name*').fill(shop)
  await press(page, 'Select Category')
  await press(page, 'Home & Garden')
  await press(page, 'Select Business Type')
  await control(page, 'radio', 'Online').click()
  await control(page, 'radio', 'Business').click()
  await press(page, 'Submit')
  await expect(button(page, shop)).toBeVisible()
}

/** Lists the wreath in two sizes, for the members of one community, which asks for a fee. */
async function listForMembers(page: Page) {
  await describeItem(page, wreath)
  await addVariants(page, { Size: ['Small', 'Large'] }, 2)
  await nextUntil(page, 'Delivery Method(s)')
  await press(page, 'Post Ad')
  await press(page, 'Done')
  await control(page, 'checkbox', market).click()
  await press(page, 'Share Now')
  await savedCard(page).click()
  await press(page, 'Confirm Payment')
  await press(page, 'Done')
}

async function postForEveryone(page: Page) {
  await openTab(page, 'Home')
  await press(page, 'Post')
  await field(page, 'Title').click()
  await page.keyboard.type(news)
  await press(page, 'Tag it')
  await press(page, wreath)
  await select(page, 'Button', 'View Product')
  await press(page, 'Save')
  await press(page, 'Post')
  await control(page, 'radio', 'Everyone').click()
  await press(page, 'Share Now')
  await expect(toast(page)).toHaveText('Your post will go live shortly!')
}

/** Looks for the wreath wherever a neighbour would, from its post to its seller's store. */
async function expectWreath(page: Page, isMember: boolean) {
  const count = isMember ? 1 : 0
  const tile = tiles(page).and(page.getByLabel(wreath))

  await openTab(page, 'Home')
  await searchFeed(page, 'wreath')
  await expect(shown(page, news)).toBeVisible()
  await expect(shown(page, 'View Product')).toHaveCount(count)
  await press(page, 'Marketplace')
  await expect(isMember ? tile : shown(page, 'No Feed To Display')).toBeVisible()

  await openTab(page, 'Marketplace')
  await expect(tiles(page).first()).toHaveAccessibleName(isMember ? new RegExp(wreath) : /^(?!Dried)/)
  await search(page, 'wreath')
  await expect(isMember ? tile : shown(page, /^We couldn't find item/)).toBeVisible()

  await openTab(page, 'Home')
  await searchFeed(page, market)
  await press(page, 'Community')
  await openCommunity(page, market)
  await press(page, 'Marketplace')
  await expect(shown(page, 'Sourdough loaf, baked today')).toBeVisible()
  await expect(shown(page, wreath)).toHaveCount(count)

  await openTab(page, 'Pages')
  await field(page, 'Search for pages').fill(shop)
  await field(page, 'Search for pages').press('Enter')
  await openStore(page, shop)
  await page.getByRole('tab', { name: 'Store', exact: true }).click()
  await expect(tiles(page).first()).toBeVisible()
  await expect(tile).toHaveCount(count)
}

test('Amara goes premium and opens a shop, whose wreath only those find for whom it is, and one of them asks for it', async ({
  page: amara,
  secondBrowser,
  signIn,
  backend,
}) => {
  test.slow()
  await Promise.all([pushesReach(amara), signIn('amara')])
  await goPremium(amara)
  await makePage(amara)
  await listForMembers(amara)
  await postForEveryone(amara)
  await openHub(amara, 'Listings')
  await press(amara, `Boost: ${wreath}`)
  await expect(toast(amara)).toHaveText('Your listing has been boosted.')

  const [ben, grace] = [await secondBrowser('ben'), await secondBrowser('grace')]
  await expectWreath(ben, false)
  await expectWreath(grace, true)

  await tiles(grace).and(grace.getByLabel(wreath)).click()
  await expect(heading(grace, wreath)).toBeVisible()
  await press(grace, 'Contact us')
  await field(grace, 'Last Name*').fill('Kim')
  await field(grace, 'Detail inquiry').fill('Could you make one for a round window?')
  await press(grace, 'Submit')

  await tapPush(amara, `${people.grace.first_name} has sent you an inquiry about “${wreath}”.`)
  await amara.getByRole('button', { name: `${people.grace.first_name}, ${wreath}, Pending` }).click()
  await expect(dialog(amara)).toContainText('Could you make one for a round window?')
  await select(amara, 'Status', 'Complete')
  await press(amara, 'Update Status')
  await expect(amara.getByRole('button', { name: `${people.grace.first_name}, ${wreath}, Complete` })).toBeVisible()
  expect(backend.chargesOf('amara').map(({ amount }) => amount)).toEqual([999, 300])
  expectMoneyToAddUp(backend)
})
