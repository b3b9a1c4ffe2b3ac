import type { Page } from '@playwright/test'
import { productApi } from '@/core/api/endpoints'
import { chatKey } from '@/features/chat/chatKey'
import type { Purchase } from '@/features/purchase/types'
import { D2DAvailableSendThisMessageToSeller } from '@/toolkit/rules/messages'
import { people } from '../server/features/accounts/demoPeople'
import { idOfThing, type Thing } from '../server/features/product/demo/demoProducts'
import { expect, expectAccessible, openRoute, openTab, press, routeInFront, sliceOf, test, toast } from './harness'
import { button, shown } from './locators'
import { buy } from './steps/checkoutPage'

const floorVase = '1401'
const [theo, amara] = [people.theo.user_id, people.amara.user_id]
const vaseChat = chatKey({ productId: floorVase, sellerId: theo, buyerId: amara })

const purchase = (page: Page) => sliceOf(page, 'buyNow')
const isAt = (page: Page, name: string, params?: object) =>
  expect.poll(() => routeInFront(page)).toMatchObject({ name, ...(params && { params }) })

async function choose(page: Page, title: string, value: string) {
  await page.getByRole('button', { name: new RegExp(`^${title}(,|$)`) }).click()
  await page
    .getByRole('dialog', { name: `Select ${title}` })
    .getByRole('radio', { name: value, exact: true })
    .click()
  await expect(button(page, `${title}, ${value}`)).toBeVisible()
}

async function isRefused(page: Page, message: string) {
  await press(page, 'Next')
  await expect(toast(page)).toHaveText(message)
}

/** Presses "Next", checks where it leads and with what, and comes back. */
async function leadsTo(page: Page, route: string, params: object | undefined, choices: Partial<Purchase>) {
  await press(page, 'Next')
  await isAt(page, route, params)
  expect(await purchase(page)).toMatchObject(choices)
  await expect(shown(page, 'Delivery method :')).toBeHidden()
  await press(page, 'Back')
  await expect(shown(page, 'Delivery method :')).toBeVisible()
}

test('the teapot is bought by each of its three ways', async ({ page, signIn }) => {
  const product_id = idOfThing('stoneware-teapot')
  await signIn('amara')
  await openTab(page, 'Marketplace')
  await page.getByRole('button', { name: 'Hand-thrown stoneware teapot, $' }).click()
  await press(page, 'Buy Now')
  await expect(shown(page, 'Shipping, Pickup and Delivery Help')).toBeVisible()
  await expectAccessible(page)
  await isRefused(page, 'Please select a delivery method')

  await press(page, 'One more')
  await press(page, 'One more')
  await expect(button(page, 'One more')).toBeDisabled()
  await press(page, 'One less')
  await press(page, 'Shipping')
  await leadsTo(page, 'confirmOrderScreen', { orderType: '1' }, { product_id, orderType: '1', quantity: 2 })
  await press(page, 'Pick Up')
  await leadsTo(page, 'confirmOrderScreen', { orderType: '2' }, { product_id, orderType: '2', quantity: 2 })
  await press(page, 'Delivery')
  await leadsTo(page, 'AddHomeDeliveryAddress', { product_id }, { orderType: '3', quantity: 2 })
})

test('variants of every format have to be chosen, and be in stock', async ({ page, signIn }) => {
  await signIn('amara')
  await buy(page, idOfThing('mixing-bowl'))
  await press(page, 'Pick Up')
  await isRefused(page, 'Please select Glaze')
  await choose(page, 'Glaze', 'Ink')
  await expect(shown(page, 'Out of Stock')).toBeVisible()
  await isRefused(page, 'Out of Stock.')
  await choose(page, 'Glaze', 'Sage')
  await expect(shown(page, 'Available Qty : 2')).toBeVisible()
  await leadsTo(page, 'confirmOrderScreen', { orderType: '2' }, { multipleVariant: ['Sage'], quantity: 1 })

  await buy(page, idOfThing('cotton-shirt'))
  await expect(shown(page, '$ 9.00')).toBeVisible()
  await choose(page, 'Size', 'M')
  await isRefused(page, 'Please select Print')
  await choose(page, 'Print', 'Fern')
  await expect(shown(page, '$ 12.50')).toBeVisible()
  await press(page, 'One more')
  await expectAccessible(page)
  await leadsTo(page, 'confirmOrderScreen', { orderType: '1' }, { multipleVariant: ['M', 'Fern'], quantity: 2 })
  await choose(page, 'Size', 'S')
  expect(await purchase(page)).toMatchObject({ multipleVariant: ['S'], quantity: 1 })

  await buy(page, idOfThing('leather-gloves'))
  await expect(shown(page, 'Lining :- Wool')).toBeVisible()
  await leadsTo(page, 'confirmOrderScreen', { orderType: '1' }, { multipleVariant: ['8', 'Wool'] })

  await buy(page, idOfThing('striped-socks'))
  await press(page, 'Shipping')
  await isRefused(page, 'Please select Size')
  await choose(page, 'Size', 'L')
  await leadsTo(page, 'confirmOrderScreen', { orderType: '1' }, { variant: 'l', multipleVariant: [] })
})

test('a truck needs an address, and what our drivers bring is an offer', async ({ page, signIn }) => {
  await signIn('amara')
  await buy(page, idOfThing('single-bed'))
  await leadsTo(page, 'AddHomeDeliveryAddress', { fromOffer: false }, { orderType: '3' })

  await buy(page, idOfThing('sofa-and-lamp'))
  const amount = page.getByPlaceholder('Offer Amount').filter({ visible: true })
  await isRefused(page, 'Offer amount cannot be empty.')
  await amount.fill('125.99')
  await isRefused(page, 'Offered amount is lower than minimum Bid price of this product.')
  await expectAccessible(page)
  await amount.fill('126')
  await leadsTo(page, 'VicinoraD2DOfferAddress', undefined, { orderType: '3', offerAmount: '126' })

  await buy(page, idOfThing('tool-box'))
  await amount.fill('58')
  await leadsTo(page, 'VicinoraD2DOfferAddress', undefined, { product_id: idOfThing('tool-box'), offerAmount: '58' })
})

test('a seller without an address is asked for it', async ({ page, signIn, backend }) => {
  await signIn('amara')
  await buy(page, floorVase)
  await page.getByPlaceholder('Offer Amount').fill('200')
  await press(page, 'Next')
  await expect(page.getByText('Like what you see!')).toBeVisible()
  await press(page, 'SEND')
  await isAt(page, 'productDetail', { product_id: floorVase })
  await expect.poll(() => purchase(page)).toMatchObject({ product_id: null, offerAmount: '' })

  expect(Object.values(backend.chat.read(['CHATROOMS', vaseChat, 'MESSAGES']) ?? {})).toMatchObject([
    { text: D2DAvailableSendThisMessageToSeller, user: { _id: amara } },
  ])
  expect(Object.values(backend.chat.read(['CHATID', theo, 'SELLING_IDS']) ?? {})).toContain(vaseChat)
  await expect
    .poll(() => backend.db.all('SELECT user_id FROM notification WHERE product_id = ?', floorVase))
    .toEqual([{ user_id: theo }])
})

test('one piece that only ships goes straight to the checkout, and its purchase ends there', async ({
  page,
  signIn,
}) => {
  const product_id = idOfThing('mantel-clock')
  await signIn('amara', `/productDetail/${product_id}`)
  await press(page, 'Buy Now')
  await isAt(page, 'confirmOrderScreen', { orderType: '1' })
  expect(await purchase(page)).toMatchObject({ product_id, orderType: '1', quantity: 1 })
  await expect(button(page, 'Buy Now')).toBeHidden()
  await press(page, 'Back')
  await expect.poll(() => purchase(page)).toMatchObject({ product_id: null })
})

test('every kind of Back asks once, and only "Exit" ends the purchase', async ({ page, signIn }) => {
  const product_id = idOfThing('stoneware-teapot')
  const question = page.getByRole('dialog', { name: 'Exit Checkout' })
  await signIn('amara')
  await buy(page, product_id)
  await press(page, 'Pick Up')
  await press(page, 'One more')

  await press(page, 'View product')
  await expect(button(page, 'Buy Now')).toBeVisible()
  await page.goBack()
  await expect(button(page, 'Pick Up')).toHaveAttribute('aria-pressed', 'true')
  await expect(page.getByRole('group', { name: 'Quantity' })).toHaveText('2')

  await press(page, 'Back')
  await press(page, 'CANCEL')
  await expect(question).toBeHidden()
  await page.goBack()
  await expect(question).toBeVisible()
  expect(await purchase(page)).toMatchObject({ orderType: '2', quantity: 2 })
  await press(page, 'EXIT')
  await isAt(page, 'productDetail', { product_id })
  await expect(question).toBeHidden()
  await expect.poll(() => purchase(page)).toMatchObject({ product_id: null, orderType: '0', quantity: 1 })
})

test('a purchase that begins above another one’s checkout gets a checkout of its own', async ({ page, signIn }) => {
  await signIn('amara')
  await buy(page, idOfThing('leather-gloves'))
  await press(page, 'Next')
  await isAt(page, 'confirmOrderScreen')

  const product_id = idOfThing('stoneware-teapot')
  await buy(page, product_id)
  await press(page, 'Pick Up')
  await leadsTo(page, 'confirmOrderScreen', { orderType: '2' }, { product_id, orderType: '2' })
  await isAt(page, 'productDetail2Screen', { product_id })
})

test('chat and help open above the buy step, which keeps what was typed', async ({ page, signIn }) => {
  await signIn('amara')
  await buy(page, floorVase)
  const amount = page.getByPlaceholder('Offer Amount')
  await amount.fill('200')

  await press(page, 'Chat with the seller')
  await isAt(page, 'chatDetailScreen', { str: vaseChat })
  await expect(amount).toBeHidden()
  await press(page, 'Back')
  await press(page, 'Help')
  await isAt(page, 'HelpWebView', { help_page_id: '37' })
  await expect(amount).toBeHidden()
  await press(page, 'Back')
  await expect(amount).toBeVisible()
  await expect(amount).toHaveValue('200')
})

test('the buy step checks for itself what it is opened for', async ({ page, signIn, backend }) => {
  const open = (product_id: string) => openRoute(page, 'productDetail2Screen', { product_id })
  const change = (thing: Thing, values: Record<string, string>) =>
    backend.db.update('product', { product_id: idOfThing(thing) }, values)
  await signIn('amara')

  change('amphora', { product_status: '4' })
  await open(idOfThing('amphora'))
  await expect(toast(page)).toHaveText('Currently not available for sale.')
  await open('1404')
  await expect(toast(page)).toHaveText('Product sold out.')

  change('honey-jar', { deleted_at: '2026-01-01 00:00:00' })
  await open(idOfThing('honey-jar'))
  await expect(shown(page, 'This listing is no longer available, or only for members.').first()).toBeVisible()
  await press(page, 'Back')
  await expect(button(page, 'Open menu')).toBeVisible()

  await page.route(`**${productApi.PRODUCT_DETAIL}`, (route) => route.abort())
  await open(idOfThing('noodle-bowls'))
  await expect(button(page, 'Retry')).toBeVisible()
  await expect(button(page, 'Next')).toBeHidden()
})
