import type { Page } from '@playwright/test'
import { contactUsApi, InquiryApi } from '@/core/api/endpoints'
import { chatKey } from '@/features/chat/chatKey'
import { people } from '../server/features/accounts/demoPeople'
import { idOfDeal } from '../server/features/deals/demo/dealList'
import { idOfOffer } from '../server/features/offers/demoOffers'
import { idOfPost } from '../server/features/posts/demo/demoPosts'
import { idOfThing } from '../server/features/product/demo/demoProducts'
import {
  expect,
  expectAccessible,
  holdRequests,
  loseNextAnswer,
  openRoute,
  press,
  select,
  tapPush,
  test,
  toast,
} from './harness'
import { button, dialog, field, heading, shown } from './locators'
import { logInAs } from './steps/loginPage'

const theo = people.theo.user_id
const teapot = idOfThing('stoneware-teapot')

async function ask(page: Page, question: string) {
  await press(page, 'Contact us')
  await expect(heading(page, 'Contact us')).toBeVisible()
  await field(page, 'First Name*').fill('Amara')
  await field(page, 'Last Name*').fill('Reyes')
  await field(page, 'Detail inquiry').fill(question)
  await press(page, 'Submit')
  await expect(toast(page)).toHaveText('Inquiry Added')
  await expect(heading(page, 'Contact us')).toBeHidden()
}

/** The rows of the seller's list, by the names in them. */
const rows = (page: Page, name: RegExp) => page.getByRole('button', { name }).filter({ visible: true })

test('a seller is told of an inquiry, finds it by name and status, and settles it', async ({
  page: amara,
  signIn,
  secondBrowser,
}) => {
  const [seller] = await Promise.all([secondBrowser('theo'), signIn('amara', `/SellerProductsList/${theo}`)])
  await ask(amara, 'Do you take orders for Christmas?')
  await openRoute(amara, 'productDetail', { product_id: teapot })
  await ask(amara, 'Does it come in blue?')

  await tapPush(seller, 'Hand-thrown stoneware teapot')
  await expect(rows(seller, /^Ingrid/)).toBeVisible()
  await expectAccessible(seller)
  await field(seller, 'Search By Name').fill('nobody')
  await field(seller, 'Search By Name').press('Enter')
  await expect(rows(seller, /^Ingrid/)).toBeHidden()
  await press(seller, 'Clear')
  await expect(rows(seller, /^Ingrid/)).toBeVisible()
  await field(seller, 'Search By Name').fill('reyes')
  await field(seller, 'Search By Name').press('Enter')
  await expect(rows(seller, /^Ingrid/)).toBeHidden()
  await expect(rows(seller, /^Amara Reyes/)).toHaveCount(2)

  await rows(seller, /^Amara Reyes, Hand-thrown/).click()
  const inquiry = dialog(seller, 'Inquiry Details')
  await expect(shown(inquiry, 'Does it come in blue?')).toBeVisible()
  await expectAccessible(seller)
  await press(seller, 'Update Status')
  await expect(toast(seller)).toHaveText('Please Select status.')
  await select(seller, 'Status', 'Contact again')
  await press(seller, 'Update Status')
  await expect(inquiry).toBeHidden()

  // The list shows all again, and the next filter goes with the name that still stands there.
  await expect(rows(seller, /^Ingrid/)).toBeVisible()
  await select(seller, 'Filters', 'Contact again')
  await expect(rows(seller, /, Contact Again$/)).toHaveCount(1)
  await rows(seller, /^Amara Reyes, Hand-thrown/).click()
  await expect(button(seller, 'Status')).toBeVisible()

  await seller.context().setOffline(true)
  await select(seller, 'Status', 'Complete')
  await press(seller, 'Update Status')
  await expect(toast(seller)).toHaveText('Network error.')
  await expect(inquiry).toBeHidden()
  await expect(rows(seller, /^Amara Reyes, Hand-thrown.*, Contact Again$/)).toBeVisible()
})

test('a status that is saved late closes no inquiry that was opened in the meantime', async ({ page, signIn }) => {
  await signIn('theo')
  await openRoute(page, 'ContactUsFormList')
  const inquiry = dialog(page, 'Inquiry Details')
  await rows(page, /^Ingrid.*, Pending$/).click()
  await select(page, 'Status', 'Complete')
  const update = await holdRequests(page, InquiryApi.INQUIRY_STATUS_UPDATE)
  await press(page, 'Update Status')
  await press(page, 'Close')
  await expect(inquiry).toBeHidden()

  await rows(page, /^Grace/).click()
  await select(page, 'Status', 'Contact again')
  await update.release()
  await expect(rows(page, /^Ingrid.*, Complete$/)).toHaveCount(1)
  await press(page, 'Update Status')
  await expect(rows(page, /^Grace.*, Contact Again$/)).toHaveCount(1)
})

test('"Contact us" works from posts, events, deals, offers and conversations', async ({ page, signIn, backend }) => {
  const name = 'We open the kiln'
  const event = backend.db.get<{ event_id: string }>(
    'SELECT event_id FROM event WHERE event_name = ? AND ends_at > ?',
    name,
    new Date(),
  )!
  const post = 'The kiln is open, and nothing cracked'
  const conversation = { str: chatKey({ productId: teapot, sellerId: theo, buyerId: people.amara.user_id }) }
  await signIn('amara')
  const newest = () =>
    backend.db.get('SELECT type, product_name, inquiry FROM inquiry ORDER BY created_at DESC, rowid DESC')

  await openRoute(page, 'FeedDetailScreen', { feed_id: idOfPost(post) })
  await ask(page, 'One')
  expect(newest()).toEqual({ type: 'Post', product_name: post, inquiry: 'One' })
  await openRoute(page, 'eventdetails', event)
  await ask(page, 'Two')
  expect(newest()).toEqual({ type: 'Event', product_name: name, inquiry: 'Two' })
  await openRoute(page, 'DealsDetails', { deals_id: idOfDeal('firstBowl') })
  await ask(page, 'Three')
  expect(newest()).toEqual({ type: 'Deal', product_name: 'Throw your first bowl', inquiry: 'Three' })
  await openRoute(page, 'OfferDetail', { offer_id: idOfOffer('rejected'), fromOffer: true })
  await ask(page, 'Four')
  expect(newest()).toMatchObject({ type: 'Product', inquiry: 'Four' })
  await openRoute(page, 'chatDetailScreen', conversation)
  await ask(page, 'Five')
  expect(newest()).toEqual({ type: 'Product', product_name: 'Hand-thrown stoneware teapot', inquiry: 'Five' })

  // Here the business is who wants to buy, and nothing of theirs is at issue.
  const hers = { productId: idOfThing('paella-pan'), sellerId: people.amara.user_id, buyerId: theo }
  await openRoute(page, 'chatDetailScreen', { str: chatKey(hers) })
  await ask(page, 'Six')
  expect(newest()).toEqual({ type: 'Profile', product_name: 'Lindqvist Stoneware', inquiry: 'Six' })

  // Nobody is offered to write to themselves.
  await signIn('theo', `/FeedDetailScreen/${idOfPost(post)}`)
  await expect(button(page, 'Buy Now')).toBeVisible()
  await expect(button(page, 'Contact us')).toHaveCount(0)
})

test('an inquiry starts with the name and address of its sender, and is kept until it has arrived, once', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn('amara', `/productDetail/${teapot}`)
  await press(page, 'Contact us')
  await expect(field(page, 'First Name*')).toHaveValue('Amara Reyes')
  await expect(field(page, 'Email*')).toHaveValue('amara@vicinora.example')
  await expectAccessible(page)
  await press(page, 'Submit')
  await expect(toast(page)).toHaveText('Please enter your Last Name.')

  await field(page, 'Last Name*').fill('Reyes')
  await field(page, 'Phone number').pressSequentially('9735550123')
  await expect(field(page, 'Phone number')).toHaveValue('973-555-0123')
  await field(page, 'Detail inquiry').fill('Does it come in blue?')
  await page.goBack()
  await press(page, 'NO')

  await loseNextAnswer(page, contactUsApi.ADD_CONTACT_US)
  await press(page, 'Submit')
  await expect(toast(page)).toHaveText('Network error.')
  await expect(field(page, 'Detail inquiry')).toHaveValue('Does it come in blue?')
  await press(page, 'Submit')
  await expect(toast(page)).toHaveText('Inquiry Added')
  expect(backend.db.all("SELECT phone_no FROM inquiry WHERE first_name = 'Amara Reyes'")).toEqual([
    { phone_no: '973-555-0123' },
  ])

  await press(page, 'Contact us')
  await press(page, 'Clear')
  await expect(field(page, 'First Name*')).toHaveValue('')
  await press(page, 'Cancel')
  await expect(button(page, 'Contact us')).toBeVisible()
})

test('a guest gets to the form through the login, and back to the thing', async ({ page, visit }) => {
  await visit(`/productDetail/${teapot}`)
  await press(page, 'Contact us')
  await logInAs(page, 'amara')
  await expect(field(page, 'First Name*')).toHaveValue('Amara Reyes')
  await press(page, 'Cancel')
  await expect(heading(page, 'Hand-thrown stoneware teapot')).toBeVisible()
})

test('nobody writes on in an inquiry, or leaves it, while it is being sent', async ({ page, signIn }) => {
  await signIn('amara', `/SellerProductsList/${theo}`)
  await press(page, 'Contact us')
  await field(page, 'Last Name*').fill('Reyes')
  await field(page, 'Detail inquiry').fill('Do you take orders for Christmas?')
  const answer = await holdRequests(page, contactUsApi.ADD_CONTACT_US)
  await press(page, 'Submit')
  await expect.poll(answer.count).toBe(1)
  await page.keyboard.type('And for Easter?')
  await page.goBack()
  // Below the cover, an iPhone's screen reader finds no fields.
  await expect(page.getByLabel('Detail inquiry')).toHaveValue('Do you take orders for Christmas?')
  await answer.release()
  await expect(heading(page, 'Contact us')).toBeHidden()
})
