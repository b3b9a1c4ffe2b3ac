import { swipe } from './gestures'
import { expect, expectAccessible, press, test } from './harness'
import { dialog } from './locators'
import { onlyInBrowsers } from './phones'

/** Screens are built from the pieces on this page, so what holds here holds for them. */
test('the shared components are accessible', async ({ page, visit }) => {
  test.slow()
  await visit('/components')
  await press(page, 'Danger')
  await expectAccessible(page)
})

const windows = ['BottomSheet', 'ActionSheet', 'Dialog', 'ModalContainer', 'ScheduleDialog', 'SuccessCard', 'QrCard']
for (const opener of [...windows, 'Alert with a cross', 'Photo 1 of 3']) {
  test(`what "${opener}" opens is accessible, and Escape closes it`, async ({ page, visit }) => {
    await visit(opener.startsWith('Photo') ? '/components/records' : '/components/overlays')
    await press(page, opener)
    await expect(dialog(page)).toBeVisible()
    await expectAccessible(page)
    await page.keyboard.press('Escape')
    await expect(dialog(page)).toBeHidden()
  })
}

test('a success card with an empty text shows the usual one', async ({ page, visit }) => {
  await visit('/components/overlays')
  await press(page, 'SuccessCard')
  await expect(dialog(page)).toContainText('Your listing is going live soon!')
})

test('a sideways swipe turns a hub’s pages, as far as there are any', async ({ page, visit }) => {
  await visit('/components/choices')
  await page.getByText('What was bought').evaluate((text) => text.scrollIntoView({ block: 'center' }))
  const y = ((await page.getByText('What was bought').boundingBox())?.y ?? 0) + 10
  for (const [from, to, shown] of [
    [300, 100, 'What was sold'],
    [300, 100, 'What was sold'],
    [100, 300, 'What was bought'],
  ] as const) {
    await swipe(page, [from, y], [to, y])
    await expect(page.getByText(shown)).toBeVisible()
  }
})

test('a finger that moves a slider’s knob keeps it, however it wavers', async ({ page, visit }) => {
  await visit('/components/choices')
  const miles = page.getByRole('slider', { name: 'Miles' })
  await miles.evaluate((slider) => slider.scrollIntoView({ block: 'center' }))
  const { x, y, width } = (await miles.boundingBox())!
  await swipe(page, [x + 20, y + 5], [x + width, y + 60])
  await expect(page.getByText('Within 100 miles')).toBeVisible()
})

test('the arrow over the last tab goes once that is in sight', async ({ page, visit }) => {
  await visit('/components/choices')
  const first = page.getByRole('tab', { name: 'PRODUCTS' })
  await first.evaluate((tab) => tab.scrollIntoView({ block: 'center' }))
  const y = (await first.boundingBox())!.y + 20
  const more = page.getByRole('button', { name: 'More tabs' })
  await expect(more).toBeVisible()
  for (let times = 0; times < 3; times++) await swipe(page, [340, y], [20, y])
  await expect(more).toBeHidden()
})

test('links inside a text answer the return key', async ({ page, context, visit }) => {
  onlyInBrowsers('a focus on links')
  await visit('/components/records')
  await page.getByRole('link', { name: 'Read More...' }).press('Enter')
  await expect(page.getByRole('link', { name: 'Read Less' })).toBeVisible()

  await context.route('https://vicinora.example/', (route) => route.fulfill({ body: '' }))
  const opened = context.waitForEvent('page')
  await page.getByRole('link', { name: 'More', exact: true }).press('Enter')
  await expect(await opened).toHaveURL('https://vicinora.example/')
})
