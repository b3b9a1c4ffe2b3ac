import type { Page } from '@playwright/test'
import { feedcategoriesApi, productApi, settingsApi, wishlistApi } from '@/core/api/endpoints'
import { people } from '../server/features/accounts/demoPeople'
import { videoListingId } from '../server/features/product/demo/demoVideoListing'
import { photoFolder } from '../server/storage/neighbourhood'
import { swipe } from './gestures'
import {
  expect,
  expectAccessible,
  holdRequests,
  loseNextAnswer,
  openRoute,
  openTab,
  press,
  routeInFront,
  test,
  toast,
} from './harness'
import { button, heading, shown, tiles } from './locators'
import { onlyInBrowsers, onPhone } from './phones'
import { logInAs } from './steps/loginPage'
import { search, searchField } from './steps/marketplacePage'
import { addMedia, openEdit, saveEdit, skipSharing } from './steps/wizardPage'

test.use({ tab: 'Marketplace' })

const teapot = { id: '1001', name: 'Hand-thrown stoneware teapot', link: '/productDetail/1001' }

const tile = (page: Page, name: string) => page.getByRole('button', { name: `${name}, $` })

const refuseNext = (page: Page, path: string) =>
  page.route(`**${path}`, (route) => route.fulfill({ json: { status: false, message: 'Not now.', data: [] } }), {
    times: 1,
  })

async function fromMenu(page: Page, action: string) {
  await press(page, 'Listing options')
  await press(page, action)
}

test('the page waits for the product alone, and shows all of it', async ({ page, visit, backend }) => {
  await visit()
  await expect(tile(page, teapot.name)).toBeAttached()
  const product = await holdRequests(page, productApi.PRODUCT_DETAIL)
  const beside = await Promise.all(
    [productApi.PRODUCT_REVIEW_LIST, productApi.PRODUCT_ANALYTICS, settingsApi.HELP].map((path) =>
      holdRequests(page, path),
    ),
  )
  await tile(page, teapot.name).click()
  await expect(shown(page, 'Wait while we load your product...')).toBeVisible()
  await product.release()
  // A phone's screen reader finds a new screen by itself.
  if (!onPhone()) await expect(heading(page, teapot.name)).toBeFocused()
  await expect(button(page, 'Buy Now')).toBeVisible()
  await expect(button(page, 'Listing options')).toBeHidden()

  for (const request of beside) await request.release()
  await expect(page.getByText('Review by Grace Kim Posted on')).toBeVisible()
  expect([product, ...beside].map(({ count }) => count())).toEqual([1, 1, 1, 1])
  expect(backend.db.all("SELECT product_id FROM product_view WHERE device_id NOT LIKE 'visitor-%'")).toEqual([
    { product_id: teapot.id },
  ])
  await expectAccessible(page)

  await page.getByRole('link', { name: 'Learn more' }).click()
  await expect(shown(page, 'support@vicinora.example')).toBeVisible()
  await expectAccessible(page)
})

test('a video plays in the viewer, a swipe leaves it, and the page keeps its slide', async ({ page, signIn }) => {
  await signIn('amara', `/productDetail/${videoListingId}`)
  await press(page, 'Photo 1 of 2')
  const viewer = page.getByRole('dialog')
  await expect(viewer.getByText('1/2')).toBeVisible()
  await viewer.getByRole('button', { name: 'Next' }).click()
  await expect(viewer.getByText('2/2')).toBeVisible()
  await expect
    .poll(() => viewer.locator('video').evaluate((video: HTMLVideoElement) => video.currentTime))
    .toBeGreaterThan(0)
  await expect(viewer.getByText('Video is buffering')).toBeHidden()

  await swipe(page, [100, 350], [300, 350])
  await expect(viewer.getByText('1/2')).toBeVisible()
  await page.goBack()
  await expect(viewer).toBeHidden()
  await expect(button(page, 'Photo 1 of 2')).toBeInViewport({ ratio: 0.9 })
})

test('a video that can’t be loaded says so, and plays once it can', async ({ page, signIn }) => {
  await page.route('**/*.mp4', (route) => route.abort())
  await signIn('amara', `/productDetail/${videoListingId}`)
  await press(page, 'Photo 1 of 2')
  const viewer = page.getByRole('dialog')
  await viewer.getByRole('button', { name: 'Next' }).click()
  await expect(viewer.getByText('This video can’t be played.')).toBeVisible()

  await page.unroute('**/*.mp4')
  await page.evaluate(() => dispatchEvent(new Event('online')))
  await expect
    .poll(() => viewer.locator('video').evaluate((video: HTMLVideoElement) => video.currentTime))
    .toBeGreaterThan(0)
})

/** A second of silence, as a browser finds it in a film whose pictures it can't decode. */
const sound = Buffer.concat([
  Buffer.from('RIFFd\x1f\0\0WAVEfmt \x10\0\0\0\x01\0\x01\0@\x1f\0\0@\x1f\0\0\x01\0\x08\0data@\x1f\0\0', 'latin1'),
  Buffer.alloc(8000, 128),
])

test('a video of which the browser can play the sound alone says so', async ({ page, signIn }) => {
  onlyInBrowsers('such players')
  await page.route('**/*.mp4', (route) => route.fulfill({ contentType: 'video/mp4', body: sound }))
  await signIn('amara', `/productDetail/${videoListingId}`)
  await press(page, 'Photo 1 of 2')
  const viewer = page.getByRole('dialog')
  await viewer.getByRole('button', { name: 'Next' }).click()
  await expect(viewer.getByText('This video can’t be played.')).toBeVisible()
})

for (const [name, arrives] of [
  ['amara', true],
  ['theo', false],
] as const) {
  test(`a guest who presses Buy Now and logs in as ${name} ${arrives ? 'stands' : 'is not'} in the buy step`, async ({
    page,
    visit,
  }) => {
    await visit(teapot.link)
    await press(page, 'Buy Now')
    await logInAs(page, name)

    if (arrives) {
      await expect(button(page, 'Next')).toBeVisible()
      expect(await routeInFront(page)).toEqual({ name: 'productDetail2Screen', params: { product_id: teapot.id } })
      await press(page, 'Back')
      await press(page, 'EXIT')
      await expect(button(page, 'Remove from saved')).toBeVisible()
    } else {
      await expect(toast(page)).toHaveText('Cannot buy your own product.')
      await expect(heading(page, teapot.name)).toBeVisible()
    }
  })
}

test('a buyer saves, follows, reviews, reports and asks, and all of it lasts', async ({ page, signIn, backend }) => {
  await signIn('ben', teapot.link)

  await refuseNext(page, wishlistApi.ADD)
  await press(page, 'Save')
  await expect(toast(page)).toHaveText('Not now.')
  await press(page, 'Save')
  await expect(button(page, 'Remove from saved')).toBeVisible()
  await page.getByRole('button', { name: /^Follow\b/ }).click()

  await press(page, 'Share Review')
  await press(page, 'Submit Review')
  await expect(toast(page)).toHaveText('Please Select Type and enter the description')
  await page.getByRole('radio', { name: 'Vicinora' }).click()
  await page.getByRole('textbox', { name: 'Write Review' }).fill('My first teapot.')
  await page.getByRole('radio', { name: '3.5 stars' }).click()
  await press(page, 'Upload Image')
  const chooser = page.waitForEvent('filechooser')
  await press(page, 'Gallery')
  await (await chooser).setFiles(['honey-jar', 'amphora'].map((name) => `${photoFolder}/products/${name}.webp`))
  await expect(button(page, 'Remove photo 2')).toBeVisible()
  await expectAccessible(page)
  await refuseNext(page, productApi.PRODUCT_ADD_REVIEW)
  await press(page, 'Submit Review')
  await expect(toast(page)).toHaveText('Not now.')
  const review = page.getByRole('article').filter({ hasText: 'My first teapot.' })
  await expect(review).toHaveCount(0)
  // What has arrived unheard is the same review, and its photos the same photos, also when the form was covered since.
  await loseNextAnswer(page, productApi.PRODUCT_ADD_REVIEW)
  await press(page, 'Submit Review')
  await expect(toast(page)).toHaveText('Your review has been added.')
  await openRoute(page, 'chatScreen')
  await expect(heading(page, 'Chats')).toBeVisible()
  await page.goBack()
  await press(page, 'Submit Review')
  await expect(toast(page)).toHaveText('Review Added')
  await expect(review).toBeVisible()

  await fromMenu(page, 'Report Product')
  await press(page, 'Seller sent faulty items.')
  await page.getByRole('textbox', { name: 'Description' }).fill('It drips.')
  await expectAccessible(page)
  await page.goBack()
  await expect(button(page, 'Seller sent faulty items.')).toHaveAttribute('aria-pressed', 'true')
  await press(page, 'ITEM is fake.')
  await press(page, 'REPORT')
  await expect(toast(page)).toHaveText('Product reported successfully.')
  expect(backend.db.all('SELECT report_reason, description FROM product_report')).toEqual([
    { report_reason: 'ITEM is fake.', description: 'It drips.' },
  ])

  await page.reload()
  await expect(button(page, 'Remove from saved')).toBeVisible()
  await expect(page.getByRole('button', { name: /^Following/ })).toBeVisible()
  await expect(review.getByRole('img', { name: '3.5 of 5 stars' })).toBeVisible()
  await expect(review.getByRole('button', { name: /^Photo \d by/ })).toHaveCount(2)

  await press(page, 'Ask')
  const str = [teapot.id, people.theo.user_id, people.ben.user_id].join('-')
  await expect.poll(() => routeInFront(page)).toEqual({ name: 'chatDetailScreen', params: { str } })

  await page.goto('/console')
  await heading(page, 'Reported listings').click()
  await expect(page.getByText('ITEM is fake. It drips.')).toBeVisible()
})

test('the owner marks a listing and deletes another, and page and tiles follow', async ({ page, signIn, backend }) => {
  await signIn('theo')
  await tile(page, teapot.name).click()
  await press(page, 'Ask')
  await expect(toast(page)).toHaveText('Cannot chat with yourself.')
  await fromMenu(page, 'Mark Pending')
  await press(page, 'YES')
  await expect(shown(page, 'Sell Pending')).toBeVisible()

  await fromMenu(page, 'Mark Sold')
  await press(page, 'Confirm')
  await expect(toast(page)).toHaveText('Please select a reason.')
  await page.getByRole('button', { name: 'Please select reason' }).click()
  await shown(page, 'Other reason').click()
  await page.getByLabel('Other Reason (optional)').fill('A gift')
  await expectAccessible(page)
  await page.getByLabel('Other Reason (optional)').press('Enter')
  await expect(page.getByRole('dialog')).toBeHidden()
  await expect(button(page, 'Buy Now')).toBeHidden()
  await expect
    .poll(() => backend.db.all('SELECT other_reason FROM product_sold_reason'))
    .toEqual([{ other_reason: 'A gift' }])
  await press(page, 'Back')
  await expect(tile(page, teapot.name)).toContainText('Sold Out')

  await tile(page, teapot.name).click()
  await fromMenu(page, 'Mark Available')
  await press(page, 'YES')
  await expect(button(page, 'Buy Now')).toBeVisible()
  await press(page, 'Back')
  await expect(tile(page, teapot.name)).not.toContainText('Sold Out')

  await search(page, 'honey jar')
  const jar = tile(page, 'Clay honey jar with dipper')
  await jar.click()
  await fromMenu(page, 'Delete Listing')
  await press(page, 'YES')
  await expect(toast(page)).toHaveText('Listing deleted successfully.')
  await expect(searchField(page)).toHaveValue('honey jar')
  await expect(jar).toBeHidden()
})

test('an open page shows the photo whose upload ends, and later pages still ask once', async ({ page, signIn }) => {
  await signIn('theo', teapot.link)
  await openEdit(page)
  await addMedia(page, 'products/amphora.webp')
  const upload = await holdRequests(page, feedcategoriesApi.FEED_BACKGROUND_VIDEO_UPLOAD)
  await saveEdit(page)
  await skipSharing(page)

  await openRoute(page, 'productDetail', { product_id: teapot.id })
  await expect(button(page, 'Photo 1 of 3')).toBeVisible()
  await upload.release()
  await expect(button(page, 'Photo 1 of 4')).toBeVisible()

  await openRoute(page, 'BottomTabs')
  await openTab(page, 'Marketplace')
  const bike = 'Steel city bike, three gears'
  await expect(tile(page, bike)).toBeVisible()
  const product = await holdRequests(page, productApi.PRODUCT_DETAIL)
  await tile(page, bike).click()
  await expect(shown(page, 'Wait while we load your product...')).toBeVisible()
  await product.release()
  await expect(heading(page, bike)).toBeVisible()
  expect(product.count()).toBe(1)
})

test('the three buttons keep their labels on a narrow phone', async ({ page, visit }) => {
  await page.setViewportSize({ width: 320, height: 568 })
  await visit(teapot.link)
  await expect(button(page, 'Make Offer')).toBeVisible()
  await page.evaluate(() => document.fonts.ready)
  for (const label of ['Ask', 'Make Offer', 'Buy Now']) {
    expect(await shown(page, label).evaluate((words) => words.scrollWidth - words.clientWidth), label).toBe(0)
  }
})

test('a listing without stock is sold once its owner sees it', async ({ page, signIn, backend }) => {
  backend.db.run(`UPDATE product SET quantity = '0' WHERE product_id = ?`, teapot.id)
  await signIn('theo', teapot.link)
  await expect(shown(page, 'Sold Out')).toBeVisible()
  await expect(button(page, 'Ask')).toBeHidden()
})

test('a phone held sideways shows the name and the price at once', async ({ page, visit }) => {
  await page.setViewportSize({ width: 844, height: 390 })
  await visit(teapot.link)
  const foot = await button(page, 'Buy Now').boundingBox()
  const price = await shown(page, '$ 64.00').first().boundingBox()
  expect(price!.y + price!.height).toBeLessThan(foot!.y)
})

test('a page that was already open sells nothing that is gone meanwhile', async ({ page, signIn, backend }) => {
  await signIn('amara', teapot.link)
  await expect(button(page, 'Buy Now')).toBeVisible()
  const pending = { ...backend.signIn('theo'), product_id: teapot.id, product_status: '4' }
  await backend.post(productApi.UPDATE_PRODUCT_STATUS, pending)
  await press(page, 'Buy Now')
  await expect(toast(page)).toHaveText('Currently not available for sale.')
  await expect(page).toHaveURL('/')
})

test('a deleted product and a lost connection say so, and leave a way back', async ({ page, visit, backend }) => {
  await backend.post(productApi.DELETE_PRODUCT, { ...backend.signIn('theo'), product_id: teapot.id })
  await visit(teapot.link)
  await expect(heading(page, 'Product')).toBeVisible()
  await expect(shown(page, 'This is no longer available, or only for members.')).toBeVisible()
  await expectAccessible(page)
  await press(page, 'Back')

  await openTab(page, 'Marketplace')
  await page.route(`**${productApi.PRODUCT_DETAIL}`, (route) => route.abort())
  await tiles(page).first().click()
  await expect(shown(page, 'Reopen your app or check Internet.')).toBeVisible()
  await press(page, 'Back')
  await expect(page).toHaveURL('/')
})

test('the read-only page shows the variations and saves, but sells nothing', async ({ page, signIn }) => {
  await signIn('ben')
  await openRoute(page, 'productDetailViewOnly', { product_id: '1002', fromMakeOffer: true })
  await expect(page.getByText(/^Glaze : .*; /)).toBeVisible()
  await expect(button(page, 'Buy Now')).toBeHidden()
  await press(page, 'Save')
  await expect(button(page, 'Remove from saved')).toBeVisible()
  await expectAccessible(page)
  await press(page, 'Go Back')
  await expect(page.getByRole('tab', { name: 'Marketplace' })).toBeVisible()
})
