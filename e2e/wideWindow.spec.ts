// At a desk: a wide window, with scroll bars that are always shown, as on Windows and Linux.
import type { Locator } from '@playwright/test'
import { TestConversation } from '@/testing/TestConversation'
import { emailOf, people } from '../server/features/accounts/demoPeople'
import { idOfThing } from '../server/features/product/demo/demoProducts'
import { expect, openRoute, press, test } from './harness'
import { button, dialog, field, heading, shown } from './locators'
import { onlyInBrowsers } from './phones'

const size = { width: 1280, height: 900 }
const phone = { x: 445, y: 28, width: 390, height: 844 }
test.use({
  viewport: size,
  screen: size,
  isMobile: false,
  hasTouch: false,
  launchOptions: [
    async ({ launchOptions }, use) =>
      use({
        ...launchOptions,
        ignoreDefaultArgs: ['--hide-scrollbars'],
        // Chromium passes over a key that comes in the moment in which smooth scrolling ends.
        args: [...(launchOptions.args ?? []), '--disable-smooth-scrolling'],
      }),
    { scope: 'worker' },
  ],
})
test.beforeEach(() => onlyInBrowsers('a window of any width'))

test('a push message that starts the app opens in a wide window', async ({ page, signIn }) => {
  const push = { data: { type: 'SELLER_FOLLOW', id: '102' } }
  await signIn('amara', `/?push=${encodeURIComponent(JSON.stringify(push))}`)
  await expect(page).toHaveURL('/SellerProductsList/102')
  await expect(button(page, 'Back')).toBeVisible()
})

test('a wide window shows the app in a phone, and may change its width at any time', async ({ page, signIn }) => {
  await page.setViewportSize({ width: 500, height: 900 })
  await signIn('amara')
  await press(page, 'Spot and Share !')
  await field(page, 'Title').fill('Plums to give away')
  const screen = page.locator('#root')
  expect(await screen.boundingBox()).toMatchObject({ width: 500, height: 900 })

  await page.setViewportSize(size)
  expect(await screen.boundingBox()).toMatchObject(phone)
  await button(page, 'Back').click()
  // What covers the screen stays within the phone, too.
  const question = page.getByRole('dialog')
  await expect(question).toBeVisible()
  expect(await question.boundingBox()).toMatchObject(phone)
  await page.keyboard.press('Escape')
  await expect(field(page, 'Title')).toHaveText('Plums to give away')
})

test('the phone stands still while a sheet takes the focus', async ({ page, signIn }) => {
  await signIn('amara', '/components/overlays')
  await page.evaluate(() => {
    document.body.addEventListener('scroll', () => {
      throw new Error('The phone has moved.')
    })
  })
  await press(page, 'ActionSheet')
  await expect(dialog(page).locator(':focus')).toBeVisible()
  await press(page, 'Edit')
  await expect(dialog(page)).toBeHidden()
})

test('scroll bars take no room from what they scroll', async ({ page, signIn }) => {
  await signIn('amara')
  await expect(shown(page, 'Ingrid Vale').first()).toBeVisible()
  const taken = await page
    .locator('#root *')
    .evaluateAll((all) =>
      all
        .filter((one) => /auto|scroll/.test(getComputedStyle(one).overflowY) && one.scrollHeight > one.clientHeight)
        .map((one) => (one as HTMLElement).offsetWidth - one.clientWidth),
    )
  expect(Math.max(...taken)).toBe(0)
})

test('keys and the wheel scroll a screen that has just opened, and with the mouse beside its cards', async ({
  page,
  signIn,
}) => {
  await signIn('amara')
  const card = shown(page, 'Ingrid Vale').first()
  await expect(card).toBeVisible()
  const top = async () => (await card.boundingBox())?.y ?? -Infinity
  const before = await top()
  await page.keyboard.press('PageDown')
  await expect.poll(top).toBeLessThan(before - 200)
  await page.keyboard.press('Home')
  await expect.poll(top).toBe(before)
  await page.mouse.click(phone.x + 4, before)
  await page.keyboard.press('Space')
  await expect.poll(top).toBeLessThan(before - 200)
  const header = { x: phone.x + phone.width / 2, y: phone.y + 24 }
  for (const { x, y } of [{ x: 60, y: 300 }, header]) {
    await page.keyboard.press('Home')
    await expect.poll(top).toBe(before)
    await page.mouse.move(x, y)
    await page.mouse.wheel(0, 240)
    await expect.poll(top).toBe(before - 240)
  }
})

test('in a low window, keys and the wheel scroll what the header covers, but nothing behind a dialog', async ({
  page,
  signIn,
}) => {
  await page.setViewportSize({ width: 1280, height: 500 })
  await signIn('amara')
  const card = shown(page, 'Ingrid Vale').first()
  await expect(card).toBeVisible()
  const top = async () => (await card.boundingBox())?.y ?? -Infinity
  const before = await top()
  await page.mouse.move(60, 60)
  await page.mouse.wheel(0, 100)
  await expect.poll(top).toBe(before - 100)
  await press(page, 'Open menu')
  await expect(dialog(page)).toBeVisible()
  await page.mouse.wheel(0, 100)
  await page.keyboard.press('Escape')
  await expect(dialog(page)).toBeHidden()
  expect(await top()).toBe(before - 100)
  await page.keyboard.press('PageDown')
  await expect.poll(top).toBeLessThan(before - 200)
})

test('the arrow keys turn the photos that fill the screen', async ({ page, signIn }) => {
  await signIn('amara', `/productDetail/${idOfThing('stoneware-teapot')}`)
  await press(page, 'Photo 1 of 3')
  const viewer = dialog(page)
  await expect(viewer.locator(':focus').getByAltText('Photo 1')).toBeVisible()
  await page.keyboard.press('ArrowRight')
  await expect(viewer.getByText('2/3')).toBeVisible()
})

test('Enter saves the zip code of a first visit', async ({ page }) => {
  await page.goto('/')
  await field(page, 'Zipcode').fill('07040')
  await expect(shown(page, /^Maplewood, /)).toBeVisible()
  await page.keyboard.press('Enter')
  await expect(heading(page, 'Home')).toBeVisible()
})

test('Enter ticks the terms of a login, and then sends it', async ({ page, visit }) => {
  await visit()
  await openRoute(page, 'userLoginScreen')
  await field(page, 'Email address').fill(emailOf('theo'))
  await field(page, 'Password').fill(people.theo.password)
  await page.keyboard.press('Enter')
  const terms = page.getByRole('checkbox')
  await expect(terms).toBeFocused()
  await page.keyboard.press('Enter')
  await expect(terms).toBeChecked()
  await page.keyboard.press('Enter')
  await expect(terms).toBeHidden()
})

test('Enter in the last field sends a form', async ({ page, signIn }) => {
  await signIn('ben')
  await openRoute(page, 'AddBussiness')
  await press(page, 'Social Media')
  const links = dialog(page).getByRole('textbox')
  await links.first().press('Enter')
  await expect(dialog(page)).toBeVisible()
  await expect(links.first()).toBeFocused()
  await links.last().press('Enter')
  await expect(dialog(page)).toBeHidden()
})

test('Enter presses no button that only happens to come next', async ({ page, signIn, visit, backend }) => {
  await signIn('theo')
  await openRoute(page, 'AddBussiness')
  await press(page, 'Timing')
  await press(page, 'Add hours on Saturday')
  const closing = page.getByRole('group', { name: 'Saturday' }).getByLabel('Close Time')
  await closing.last().press('Enter')
  await page.keyboard.type('0930p')
  await expect(closing.last()).toHaveValue('21:30')

  await visit()
  await openRoute(page, 'forgetPasswordOTP', { email: emailOf('amara') })
  await expect.poll(() => backend.outbox.list()).toHaveLength(1)
  const code = backend.codeFor(emailOf('amara'))
  await field(page, 'Code').fill(code.slice(0, -1))
  await page.keyboard.press('Enter')
  await page.keyboard.type(code.slice(-1))
  await expect(heading(page, 'Change Password')).toBeVisible()
  expect(backend.outbox.list()).toHaveLength(1)
})

test('a date begins with its first part, wherever it was pressed', async ({ page, signIn }) => {
  await signIn('theo', '/components/writing')
  await page.getByRole('group', { name: 'Edited, scheduled', exact: true }).getByRole('button').click()
  const time = dialog(page).getByLabel('Time', { exact: true })
  await time.click({ position: { x: 24, y: 36 } })
  await page.keyboard.type('0730a')
  await expect(time).toHaveValue('07:30')
})

test('all of its icon opens the calendar of a date, which can still be typed', async ({ page }) => {
  await page.goto('/components/fields')
  const day = field(page, 'Date')
  const { width } = (await day.boundingBox())!
  for (const y of [20, 36]) {
    await day.click({ position: { x: width - 9, y }, force: true })
    await expect.poll(() => day.evaluate((one) => one.matches(':open'))).toBe(true)
    await page.keyboard.press('Escape')
    await expect.poll(() => day.evaluate((one) => one.matches(':open'))).toBe(false)
  }
  await page.keyboard.type('07052027')
  await expect(day).toHaveValue('2027-07-05')
})

test('whoever presses what looks like a field can write at once', async ({ page, signIn }) => {
  await signIn('amara')
  await press(page, 'Spot and Share !')
  await expect(field(page, 'Title')).toBeFocused()
})

test('in a chat, Enter sends, and the next message can be typed right after it', async ({ page, signIn, backend }) => {
  const talk = new TestConversation(backend, 'theo', 'ben')
  await signIn('ben')
  await openRoute(page, 'chatDetailScreen', { str: talk.key })
  const thread = page.getByRole('log', { name: 'Messages' })
  const box = page.getByRole('textbox', { name: 'Type your message...' })
  await expect(box).toBeFocused()
  await box.fill('Today')
  await page.keyboard.press('Shift+Enter')
  await page.keyboard.type('or tomorrow?')
  await page.keyboard.press('Enter')
  await expect(thread).toContainText('or tomorrow?')
  await expect(box).toHaveValue('')
  await page.keyboard.type('Or on Sunday')
  await press(page, 'Send')
  await expect(thread).toContainText('Or on Sunday')
  await expect(box).toBeFocused()
})

test('a file dropped anywhere never takes the place of the app, and fields still take text', async ({ page }) => {
  await page.goto('/components/fields')
  /** Whether the browser may do with it what it does by itself. */
  const isLeft = (place: Locator, what: 'file' | 'text') =>
    place.evaluate((element, what) => {
      const dataTransfer = new DataTransfer()
      if (what === 'file') dataTransfer.items.add(new File([], 'photo.png'))
      else dataTransfer.setData('text/plain', 'words')
      return element.dispatchEvent(new DragEvent('dragover', { dataTransfer, bubbles: true, cancelable: true }))
    }, what)

  const field = page.getByRole('textbox').first()
  expect(await isLeft(field, 'text')).toBe(true)
  for (const place of [field, page.getByRole('heading').first(), page.locator('html')])
    expect(await isLeft(place, 'file')).toBe(false)
})
