import { join } from 'node:path'
import type { Locator, Page } from '@playwright/test'
import { EVENT_APIS } from '@/core/api/endpoints'
import { TestConversation } from '@/testing/TestConversation'
import { emailOf, people } from '../server/features/accounts/demoPeople'
import { communities } from '../server/features/communities/demoCommunities'
import { idOfEvent } from '../server/features/events/demo/demoEvents'
import { idOfPost } from '../server/features/posts/demo/demoPosts'
import { idOfThing } from '../server/features/product/demo/demoProducts'
import { photoFolder } from '../server/storage/neighbourhood'
import { scroll, swipe } from './gestures'
import { expect, holdRequests, openRoute, openTab, press, pushesReach, select, setTab, test, toast } from './harness'
import { beside, button, dialog, field, group, heading, shown } from './locators'
import { routeExamples } from './routeExamples'
import {
  applyPromo,
  chooseCard,
  choosePickUp,
  chosenCard,
  priceRow,
  toPickUpCheckout,
  toShippingCheckout,
} from './steps/checkoutPage'
import { expectShown, openExample, overflowing } from './steps/anyScreen'
import { chooseEvenings } from './steps/dealPage'
import { cards } from './steps/feedPage'
import { logIn } from './steps/loginPage'
import { enterDoor, startBooking } from './steps/onDemandPage'
import { filterBy, openHub } from './steps/ordersHubPage'
import { describeItem, enterVariantValues } from './steps/wizardPage'

test(
  'whoever pays with Apple Pay sees that it worked, and can go on',
  { tag: '@iphones' },
  async ({ page, signIn, backend }) => {
    await signIn('ben')
    await openRoute(page, 'Boost', { isFrom: '4', data: '103', price: '4.99', productName: 'Ben Okafor' })
    await press(page, 'Pay: Apple Pay')
    await expect(dialog(page)).toContainText('Your Item has been boosted.')
    expect(backend.chargesOf('ben')).toMatchObject([{ amount: 499 }])
    await press(page, 'Done')
    await press(page, 'Open menu')
    await expect(button(page, 'Profile')).toBeVisible()
  },
)

async function chooseCardThenApplePay(page: Page) {
  await chooseCard(page)
  await press(page, 'Apple Pay')
  await expect(button(page, 'Remove Apple Pay')).toBeVisible()
}

test(
  'the card chosen before Apple Pay is back once that is removed, and pays for no changed price unasked',
  { tag: '@iphones' },
  async ({ page, signIn, backend }) => {
    await signIn('ben')
    await toPickUpCheckout(page)
    await choosePickUp(page)
    await chooseCard(page, '5555555555554444')
    await press(page, 'PAY: Apple Pay')
    await press(page, 'Remove Apple Pay')
    await press(page, 'CONFIRM')
    await expect(chosenCard(page)).toContainText('4444')
    await press(page, 'PAY: Apple Pay')
    await expect(button(page, 'Remove Apple Pay')).toBeVisible()
    await applyPromo(page, 'WELCOME10')
    await expect(button(page, 'Add Card')).toBeVisible()
    await press(page, 'Order')
    await expect(toast(page)).toHaveText('Please add a card for checkout.')
    expect(backend.chargesOf('ben')).toEqual([])
    // Nothing is typed twice.
    await press(page, 'Add Card')
    await expect(shown(page, 'XXXX XXXX XXXX 4444')).toBeVisible()
    await press(page, 'Save')
    await expect(chosenCard(page)).toContainText('4444')
  },
)

test(
  'Apple Pay outlives an edit of the address that leaves the price',
  { tag: '@iphones' },
  async ({ page, signIn }) => {
    await signIn('amara')
    await toShippingCheckout(page)
    await expect(priceRow(page, 'Shipping')).toHaveText('$ 6.20')
    await chooseCardThenApplePay(page)
    await shown(page, /12 Oak St/).click()
    await field(page, 'Address Line 2').fill('Apt 4')
    await press(page, 'Save')
    await expect(shown(page, /Apt 4/)).toBeVisible()
    await expect(button(page, 'Remove Apple Pay')).toBeVisible()
  },
)

test(
  'no card pays unasked for a deal whose Apple Pay was refused',
  { tag: '@iphones' },
  async ({ page, signIn, backend }) => {
    await signIn('amara')
    await chooseEvenings(page)
    await chooseCardThenApplePay(page)
    backend.payments.setFailing('102', true)
    await press(page, 'Place Order')
    await expect(button(page, 'Add Card')).toBeVisible()
    backend.payments.setFailing('102', false)
    await press(page, 'Place Order')
    await expect(toast(page)).toHaveText('Please add a card for checkout.')
    expect(backend.chargesOf('amara')).toEqual([])
  },
)

test(
  'Apple Pay stays chosen while the price of a deal can’t be asked for again',
  { tag: '@iphones' },
  async ({ page, signIn, context }) => {
    await signIn('amara')
    await chooseEvenings(page)
    await chooseCardThenApplePay(page)
    await page.getByRole('button', { name: /^One evening for one, Quantity/ }).click()
    await expect(button(page, 'Buy Now')).toBeVisible()
    await context.setOffline(true)
    await page.goBack()
    await expect(button(page, 'Place Order')).toBeDisabled()
    await expect(button(page, 'Retry')).toBeVisible()
    await context.setOffline(false)
    await expect(button(page, 'Remove Apple Pay')).toBeVisible()
  },
)

/** From now on, people don't let the app use something. */
const refuse = (page: Page, what: 'camera' | 'photos') => page.evaluate(`phone.refused.add('${what}')`)

/** Presses the button beside a refusal, which leads out of the app. */
async function openSettings(page: Page) {
  const settings = page.waitForEvent('popup')
  await toast(page).getByRole('button', { name: 'Settings' }).click()
  await (await settings).close()
}

test('whoever has refused the camera is led to the settings', { tag: '@phones' }, async ({ page, visit }) => {
  await visit('/components/media')
  await refuse(page, 'camera')
  await group(page, 'Photos only').getByLabel('Upload Image').click()
  await expect(async () => {
    // Android asks a second time.
    await press(page, 'Camera')
    await expect(toast(page)).toContainText('This app needs camera access', { timeout: 1000 })
  }).toPass()
  await openSettings(page)
})

test('whoever has refused the photos is led to the settings', { tag: '@iphones' }, async ({ page, visit }) => {
  await visit('/components/media')
  await refuse(page, 'photos')
  // A strip whose first photo is added by a button of its own.
  const field = group(page, 'A post')
  await field.getByLabel('Remove video 2').click()
  await field.getByLabel('Remove photo 1').click()
  await field.getByLabel('Upload Image').click()
  await expect(toast(page)).toContainText('enable photos access')
  await openSettings(page)
})

test('an iPhone that shows few photos offers those, or more of them', { tag: '@iphones' }, async ({ page, visit }) => {
  await visit('/components/media')
  await group(page, 'Photos only').getByLabel('Upload Image').click()
  const offered = page.evaluate(`new Promise((resolve) => {
    phone.hasFewPhotos = true
    phone.choose = (options) => (resolve(options), 1)
  })`)
  const chooser = page.waitForEvent('filechooser')
  await press(page, 'Gallery')
  expect(await offered).toEqual(['Cancel', 'From Selected Photos', 'Allow access to more photos', 'Go to Settings'])
  await (await chooser).setFiles(join(photoFolder, 'products/mixing-bowl.webp'))
  await expect(group(page, 'Photos only').getByLabel('Remove photo 1')).toBeVisible()
})

test("the gesture of an iPhone's screen reader closes a window", { tag: '@iphones' }, async ({ page, visit }) => {
  await visit('/components/overlays')
  await press(page, 'Dialog')
  await expect(dialog(page)).toBeVisible()
  await page.evaluate('drawZ()')
  await expect(dialog(page)).toBeHidden()
})

test("a phone's screen reader says a count that changes", { tag: '@phones' }, async ({ page, signIn }) => {
  await signIn('ben', `/eventdetails/${idOfEvent('Courtyard jazz night')}`)
  await press(page, 'Join and RSVP')
  await press(page, 'One more')
  await expect.poll(() => page.evaluate('phone.said')).toEqual(['1'])
})

test(
  "a phone's screen reader says what arrives while the app is open",
  { tag: '@phones' },
  async ({ page, signIn, backend }) => {
    const said = () => page.evaluate('phone.said')
    await Promise.all([pushesReach(page), signIn('ben')])
    const payload = { title: 'A new follower', body: 'Amara follows your store.', data: { type: 'SELLER_FOLLOW' } }
    backend.outbox.push({ user_id: people.ben.user_id, payload })
    await expect.poll(said).toEqual(['A new follower, Amara follows your store.'])

    const talk = new TestConversation(backend, 'theo', 'ben')
    talk.say('theo', 'Good morning')
    await openRoute(page, 'chatDetailScreen', { str: talk.key })
    await expect(shown(page, 'Good morning')).toBeVisible()
    talk.say('theo', 'The teapot is yours')
    await expect.poll(said).toEqual(['A new follower, Amara follows your store.', 'The teapot is yours'])
  },
)

test(
  'whoever chooses a photo that the phone cannot get from the cloud hears of it',
  { tag: '@phones' },
  async ({ page, visit }) => {
    await visit('/components/media')
    await group(page, 'Photos only').getByLabel('Upload Image').click()
    await page.evaluate('phone.isCloudAway = true')
    const chooser = page.waitForEvent('filechooser')
    await press(page, 'Gallery')
    await (await chooser).setFiles(join(photoFolder, 'products/mixing-bowl.webp'))
    await expect(toast(page)).toHaveText(
      'A photo could not be loaded from your gallery. Please try again, or choose others.',
    )
  },
)

test('a start has no trouble with a network that is there', { tag: '@phones' }, async ({ page, visit }) => {
  await visit()
  await expect(cards(page).first()).toBeVisible()
  // A message would come with the overlays, a moment after the first screen.
  await page.waitForTimeout(1000)
  expect(await toast(page).count()).toBe(0)
})

test(
  'an iPhone that was away loads anew, and tells of no lost connection',
  { tag: '@iphones' },
  async ({ page, signIn, backend }) => {
    await signIn('ben', `/eventdetails/${idOfEvent('Courtyard jazz night')}`)
    await expect(heading(page, 'Courtyard jazz night')).toBeVisible()
    await setTab(page, 'hidden')
    backend.db.run("UPDATE event SET event_name = 'Courtyard blues night' WHERE event_name = 'Courtyard jazz night'")
    await setTab(page, 'visible')
    await expect(heading(page, 'Courtyard blues night')).toBeVisible()
    expect(await toast(page).count()).toBe(0)
  },
)

test(
  'whoever comes back to an iPhone’s login with a password logs in at the first try',
  { tag: '@iphones' },
  async ({ page, visit }) => {
    await visit()
    await openTab(page, 'Community')
    await press(page, 'Login')
    await expect(button(page, 'Log In')).toBeVisible()
    await setTab(page, 'hidden')
    await setTab(page, 'visible')
    await logIn(page, emailOf('amara'), people.amara.password)
    await expect(button(page, 'Log In')).toBeHidden()
  },
)

test(
  'a link opens although Back has left the app that another had started',
  { tag: '@phones' },
  async ({ page, visit }) => {
    await visit(`/productDetail/${idOfThing('honey-jar')}`)
    await expect(heading(page, 'Clay honey jar with dipper')).toBeVisible()
    await page.goBack()
    await expect(cards(page).first()).toBeVisible()
    // Android ends the screens, and leaves JavaScript running.
    const link = `https://www.vicinora.example/productDetail/${idOfThing('stoneware-teapot')}`
    await page.evaluate('RN$stopSurface(1)')
    await expect(cards(page)).toHaveCount(0)
    await page.evaluate(`phone.startLink = '${link}'; startApp()`)
    await expect(heading(page, 'Hand-thrown stoneware teapot')).toBeVisible()
  },
)

test(
  'letters twice as large leave amounts whole, and run off no page',
  { tag: '@phones' },
  async ({ page, signIn, backend }) => {
    await page.addInitScript('phone = { fontScale: 2 }')
    await page.setViewportSize({ width: 360, height: 640 })
    await signIn('theo')
    const { CreateDeals, CreateDealMore } = routeExamples.deals!
    for (const [route, example] of Object.entries({ Payout: {}, CreateDeals, CreateDealMore })) {
      await openExample(page, backend, route, example!)
      await expectShown(page, route)
      expect(await overflowing(page)).toEqual([])
      if (route !== 'Payout') continue
      // A line is 40 high.
      const amount = await beside(page, 'Remaining Payout').boundingBox()
      expect(amount!.height).toBeLessThan(50)
    }
  },
)

test(
  'what is open comes back when Android draws the app anew, as for larger letters',
  { tag: '@phones' },
  async ({ page, signIn }) => {
    const drawAnew = () => page.evaluate('startApp()')
    await signIn('theo')
    await openRoute(page, 'JobPostForm')
    await expect(heading(page, 'Post a Job')).toBeVisible()
    await drawAnew()
    await expect(heading(page, 'Post a Job')).toBeVisible()
    await page.goBack()
    await press(page, 'Open menu')
    await expect(button(page, 'Help')).toBeVisible()
    await drawAnew()
    await press(page, 'Help')
    await expect(heading(page, 'Help')).toBeVisible()
  },
)

test(
  'a screen that is drawn anew twice before it has loaded comes back, and what is tapped meanwhile opens above it',
  { tag: '@phones' },
  async ({ page, signIn }) => {
    await signIn('theo')
    const { release } = await holdRequests(page, EVENT_APIS.GET_EVENT_DETAILS)
    await openRoute(page, 'eventdetails', { event_id: idOfEvent('Courtyard jazz night') })
    await page.evaluate('startApp(); startApp()')
    await openRoute(page, 'productDetail', { product_id: idOfThing('honey-jar') })
    await expect(heading(page, 'Clay honey jar with dipper')).toBeVisible()
    await page.goBack()
    await release()
    await expect(heading(page, 'Courtyard jazz night')).toBeVisible()
    await page.goBack()
    await expect(cards(page).first()).toBeVisible()
  },
)

/** The sheet that offers the camera for a listing's next photo. */
async function addToListing(page: Page) {
  await openRoute(page, 'addDetail2', { product_id: idOfThing('honey-jar') })
  await page.getByLabel('Add Image').click()
}

test(
  'a double tap on "Camera" opens one, and its photo closes the sheet',
  { tag: '@phones' },
  async ({ page, signIn }) => {
    await signIn('theo')
    await addToListing(page)
    const chooser = page.waitForEvent('filechooser')
    await button(page, 'Camera').dblclick()
    await (await chooser).setFiles(join(photoFolder, 'products/mixing-bowl.webp'))
    await expect(page.getByLabel(/^Remove photo/)).toHaveCount(2)
    await expect(dialog(page)).toBeHidden()
    await press(page, 'Remove photo 2')
  },
)

test(
  'a push that is opened while the camera is open leads on after it',
  { tag: '@phones' },
  async ({ page, signIn }) => {
    await signIn('theo')
    await addToListing(page)
    const chooser = page.waitForEvent('filechooser')
    await press(page, 'Camera')
    const camera = await chooser
    // It may lead back to a screen below, as this does.
    await page.evaluate('RootNavigation.goHome()')
    await camera.setFiles(join(photoFolder, 'products/mixing-bowl.webp'))
    await press(page, 'Create')
    await expect(dialog(page)).toBeVisible()
  },
)

test('a double tap is one tap on a phone that is busy with the first', { tag: '@phones' }, async ({ page, visit }) => {
  await visit('/components/wizard')
  await page.evaluate(() => {
    const work = () => {
      const end = performance.now() + 700
      while (performance.now() < end);
    }
    addEventListener('pointerup', () => setTimeout(work), { once: true })
  })
  await button(page, 'Start a wizard').dblclick({ delay: 70 })
  await expect(button(page, 'Finish step 1')).toBeVisible()
})

test(
  'a push that is tapped while a film fills an iPhone opens after it',
  { tag: '@iphones' },
  async ({ page, visit }) => {
    await visit('/components/media')
    await group(page, 'A deal whose video has no still').getByLabel('Play video 2').click()
    const film = page.getByRole('dialog').locator('video')
    await film.evaluate((element) => element.requestFullscreen())
    await openRoute(page, 'productDetail', { product_id: idOfThing('honey-jar') })
    await page.evaluate(() => document.exitFullscreen())
    await expect(dialog(page)).toBeHidden()
    await press(page, 'Back')
    await expect(film).toBeVisible()
  },
)

test('a question whose screen goes leaves nothing over the app', { tag: '@phones' }, async ({ page, signIn }) => {
  await signIn('theo')
  await describeItem(page, 'Mugs')
  await enterVariantValues(page, { Color: ['Red', 'Blue'], Size: ['S', 'M'] })
  await press(page, 'Close')
  await press(page, 'Close')
  await expect(button(page, 'YES')).toBeVisible()
  await page.evaluate('RootNavigation.goHome()')
  await expect(dialog(page)).toBeHidden()
  await press(page, 'Create')
  await expect(dialog(page)).toBeVisible()
})

test(
  'a file that the phone has lost fails its upload at once, whose strip leaves the field above the keyboard',
  { tag: '@phones' },
  async ({ page, signIn, backend }) => {
    await signIn('theo')
    await openRoute(page, 'chatDetailScreen', { str: new TestConversation(backend, 'theo', 'ben').key })
    const field = page.getByRole('textbox', { name: 'Type your message...' })
    await field.click()
    const place = () => field.boundingBox()
    // The keyboard has come.
    await page.waitForTimeout(500)
    const before = await place()

    const lost = { uri: 'file:///data/cache/lost.jpg', video: false }
    const payload = { post_id: '1001', post_type: '4', added: [lost], removed: [] }
    const upload = { type: 'backgroundUpload/addVideoUploadData', payload }
    await page.evaluate((action) => Reflect.get(globalThis, 'store').dispatch(action), upload)
    const dismiss = page.getByRole('button', { name: 'Dismiss' })
    await expect(dismiss).toBeVisible()
    await expect.poll(place).toEqual(before)
    await dismiss.click()
    await expect(dismiss).toBeHidden()
    await expect.poll(place).toEqual(before)
  },
)

test(
  'a last word that an iPhone corrects as it is sent goes out corrected, and leaves its field empty',
  { tag: '@iphones' },
  async ({ page, signIn, backend }) => {
    const talk = new TestConversation(backend, 'theo', 'ben')
    talk.say('theo', 'Which one?')
    await signIn('ben')
    await openRoute(page, 'chatDetailScreen', { str: talk.key })
    await expect(shown(page, 'Which one?')).toBeVisible()
    const message = field(page, 'Type your message...')
    await message.click()
    await message.fill('I take teh')
    await press(page, 'Send')
    await expect(shown(page, 'I take the')).toBeVisible()
    await expect(message).toHaveValue('')

    await openRoute(page, 'FeedDetailScreen', { feed_id: idOfPost('This pan has outlived two kitchens') })
    const comment = field(page, 'Write a comment')
    await comment.click()
    await comment.fill('And I teh')
    await press(page, 'Send')
    await expect(shown(page, 'And I the')).toBeVisible()
    await expect(comment).toHaveValue('')

    await openRoute(page, 'SellerProductsList', { sellerId: people.theo.user_id })
    await press(page, 'Contact us')
    await field(page, 'First Name*').fill('Ben')
    await field(page, 'Last Name*').fill('Okafor')
    await field(page, 'Detail inquiry').click()
    await field(page, 'Detail inquiry').fill('Where is teh')
    await press(page, 'Submit')
    await expect(toast(page)).toHaveText('Inquiry Added')
    expect(backend.db.get(`SELECT 1 FROM inquiry WHERE inquiry = 'Where is the'`)).toBeTruthy()
  },
)

/** Number pads are 260 high, and other keyboards 300. */
const expectAbove = (keyboard: number, part: Locator) =>
  expect
    .poll(async () => {
      const { y, height } = (await part.boundingBox())!
      return y + height
    })
    .toBeLessThan(part.page().viewportSize()!.height - keyboard)

test('a form can be sent while the keyboard is open', { tag: '@phones' }, async ({ page }) => {
  await page.goto('/')
  await page.getByLabel('Zipcode').click()
  await expectAbove(260, button(page, 'Save Location'))
})

test(
  'a form shows the field that takes the text, and stays where people scroll it',
  { tag: '@phones' },
  async ({ page, signIn }) => {
    await page.setViewportSize({ width: 360, height: 640 })
    await signIn('theo')
    await openRoute(page, 'AddBussiness')
    const website = field(page, 'Website')
    for (const one of [field(page, 'Address'), field(page, 'Zipcode'), website]) {
      await one.tap()
      // The page has moved.
      await page.waitForTimeout(500)
      await expectAbove(300, one)
      await expect(one).toBeInViewport({ ratio: 1 })
    }

    const distance = async () => (await website.boundingBox())!.y
    const before = await distance()
    await page.mouse.move(180, 200)
    await page.mouse.wheel(0, -200)
    await expect.poll(distance).toBe(before + 200)
    await website.blur()
    // The keyboard has gone.
    await page.waitForTimeout(500)
    expect(await distance()).toBe(before + 200)
  },
)

test(
  'what was written last stands above the button once the keyboard has gone',
  { tag: '@phones' },
  async ({ page, signIn }) => {
    await page.setViewportSize({ width: 360, height: 640 })
    await signIn('amara')
    await startBooking(page)
    await enterDoor(page, 'Pick Up', '07040', '27 Oak Rd, Maplewood, NJ')
    const note = field(page, 'Note for the driver')
    await note.tap()
    await expectAbove(300, note)
    // The keyboard lies over it, also for a screen reader.
    await expect(button(page, 'Next')).toBeHidden()
    await note.blur()
    // The keyboard has gone.
    await page.waitForTimeout(500)
    const { y, height } = (await note.boundingBox())!
    expect(y + height).toBeLessThan((await button(page, 'Next').boundingBox())!.y)
  },
)

test(
  'whoever writes while another app has the lower end of the screen still sees the chat',
  { tag: '@phones' },
  async ({ page, signIn, backend }) => {
    await page.setViewportSize({ width: 390, height: 460 })
    await page.addInitScript('phone = { otherApp: 260, safeArea: { top: 24, right: 0, bottom: 0, left: 0 } }')
    const talk = new TestConversation(backend, 'theo', 'ben')
    talk.say('theo', 'Which one?')
    await signIn('ben')
    await openRoute(page, 'chatDetailScreen', { str: talk.key })
    const message = field(page, 'Type your message...')
    await message.click()
    // The keyboard has come.
    await page.waitForTimeout(500)
    await expectAbove(40, message)
    await expect(shown(page, 'Which one?')).toBeInViewport({ ratio: 1 })
  },
)

test('the field of a card takes a tap beside its text', { tag: '@phones' }, async ({ page, signIn }) => {
  await signIn('ben', '/components/payments')
  await press(page, 'Add Card')
  await press(page, 'Add new card')
  const number = page.getByLabel('Card Number')
  for (const last of ['ZipCode', 'Card Holder Name']) {
    await field(page, last).click()
    await number.locator('..').click({ position: { x: 60, y: 4 }, force: true })
    await expect(number).toBeFocused()
  }
  await number.fill('4242424242424242')
  await field(page, 'ZipCode').click()
  await page.getByLabel('CVV').click()
  await expect(page.getByLabel('CVV')).toBeFocused()
})

test('one tap chooses from a list after typing, also on Android 10', { tag: '@phones' }, async ({ page, signIn }) => {
  await page.addInitScript('phone = { androidLevel: 29 }')
  await signIn('theo')
  await openRoute(page, 'JobPostForm')
  await field(page, 'Job Title').fill('Baker')
  await select(page, 'Shift Type', 'Day Shift')
})

test('what scrolls up stays out of the clock', { tag: '@phones' }, async ({ page, signIn }) => {
  const isClockFree = () =>
    page.evaluate(() => {
      for (let y = Reflect.get(globalThis, 'phone').safeArea.top - 2; y > 0; y -= 4)
        if (document.elementFromPoint(150, y)?.closest('input, [role=heading]')) return false
      return true
    })
  await signIn('amara')
  await expect(cards(page).first()).toBeVisible()
  await swipe(page, [150, 600], [150, 540])
  await expect.poll(async () => (await field(page, 'Search All').boundingBox())!.y).toBeLessThan(24)
  expect(await isClockFree()).toBe(true)

  await openRoute(page, 'CommunitiesView', { communityId: communities.makers.id })
  const name = heading(page, 'Maplewood Makers')
  await name.waitFor()
  await scroll(page, 195)
  expect((await name.boundingBox())!.y).toBeLessThan(24)
  await expect.poll(isClockFree).toBe(true)
})

test('a page to choose from ends above the keyboard', { tag: '@phones' }, async ({ page, signIn }) => {
  await signIn('amara')
  await openTab(page, 'Event')
  await press(page, 'Category')
  await dialog(page).getByRole('textbox').click()
  await expectAbove(300, button(page, 'DONE'))
})

test('a button and a toast stay above a keyboard that grows', { tag: '@phones' }, async ({ page, signIn }) => {
  await signIn('theo')
  await openRoute(page, 'eventform2')
  await page.getByLabel('Maximum Attendees *').click()
  await page.getByLabel('Event Name*').click()
  await press(page, 'NEXT')
  await expectAbove(300, button(page, 'NEXT'))
  await expectAbove(300, toast(page))
})

test('a reply that begins while the keyboard is open shows its box', { tag: '@phones' }, async ({ page, signIn }) => {
  await signIn('ben')
  await openRoute(page, 'EventCommentList', { eventId: idOfEvent('Courtyard jazz night') })
  const main = field(page, 'Write a comment')
  await main.click()
  await expectAbove(300, main)
  // The box opens below this button, where nothing is in sight.
  const toReply = button(page, 'Reply: Hannah Price')
  await toReply.evaluate((element) => element.scrollIntoView({ block: 'end' }))
  await toReply.click()
  const reply = field(page, 'Your reply to Hannah Price')
  await expect(reply).toBeFocused()
  await expect(reply).toBeInViewport({ ratio: 1 })
})

test('a dialog shows the question that it marks, however far up', { tag: '@phones' }, async ({ page, visit }) => {
  await page.setViewportSize({ width: 375, height: 600 })
  await visit('/components/questions')
  await press(page, 'Questions of an event')
  await field(page, 'Which tools could you lend?').click()
  await press(page, 'Confirm')
  const marked = field(page, 'What do you make?')
  await expect(marked).toBeFocused()
  await expect(marked).toBeInViewport({ ratio: 1 })
})

test('a small phone shows the field of a dialog that takes the text', { tag: '@phones' }, async ({ page, signIn }) => {
  await page.setViewportSize({ width: 375, height: 667 })
  await signIn('amara')
  await openHub(page)
  await filterBy(page, 'Complete')
  await page
    .getByRole('button', { name: /^ADD REVIEW\(S\) & TIP/ })
    .first()
    .click()
  const comment = dialog(page).getByRole('textbox').last()
  await comment.click()
  // That leaves its 64 points above the keyboard and an iPhone's bar.
  await expect.poll(async () => (await comment.boundingBox())!.y).toBeLessThan(667 - 300 - 42 - 64)

  // A tap beside it only puts the keyboard away.
  await comment.fill('Friendly')
  await page.touchscreen.tap(187, 5)
  await expect(comment).not.toBeFocused()
  await expect(comment).toHaveValue('Friendly')
  await page.touchscreen.tap(187, 5)
  await expect(dialog(page)).toBeHidden()
})
