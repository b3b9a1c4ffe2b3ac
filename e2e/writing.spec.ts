import type { Locator, Page } from '@playwright/test'
import { settingsApi } from '@/core/api/endpoints'
import { onlyInChromium } from './firefox'
import { expect, expectAccessible, press, test } from './harness'
import { onlyInBrowsers, onPhone, setTime } from './phones'

const post = (page: Page) => page.getByRole('textbox', { name: 'Post', exact: true })

/** Pastes as the keys would, with the real clipboard. */
async function paste(editor: Locator, html: string) {
  const page = editor.page()
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write'])
  await editor.click()
  await page.evaluate(
    (html) => navigator.clipboard.write([new ClipboardItem({ 'text/html': html, 'text/plain': html })]),
    html,
  )
  await page.keyboard.press('ControlOrMeta+V')
}

test('a formatted text with quotes and addresses stays the same, however often it is saved', async ({
  page,
  visit,
}) => {
  await visit('/components/writing')
  const format = (name: string) => page.getByRole('checkbox', { name })
  await post(page).pressSequentially('Our ')
  await format('Bold').click()
  await page.keyboard.type('"best"')
  await expect(format('Bold')).toBeChecked()
  await format('Bold').click()
  await page.keyboard.type(' bread\n\n')
  const list = format('Bulleted list')
  // With the keyboard, the cursor has to find its way back.
  await (onPhone() ? list.click() : list.press('Space'))
  await page.keyboard.type('www.bread.example\nhttps://oven.example/?a=1&b=2')

  const sent = [
    '<div>Our <b>&quot;best&quot;</b> bread</div>',
    '<div><br></div>',
    '<div><ul><li><a href="https://www.bread.example" target="_blank">www.bread.example</a></li>' +
      '<li><a href="https://oven.example/?a=1&amp;b=2" target="_blank">https://oven.example/?a=1&amp;b=2</a></li></ul></div>',
  ].join('\n')
  for (let times = 0; times < 3; times++) {
    await press(page, 'Save the text')
    await expect(page.getByTestId('sent-html')).toHaveText(sent)
  }
  await expect(page.getByRole('group', { name: 'As it is shown' }).getByRole('link')).toHaveCount(2)

  await post(page).fill(' ')
  await press(page, 'Save the text')
  await expect(page.getByTestId('sent-html')).toHaveText('<div></div>')
})

test('a list begins where the cursor is, however busy the browser', async ({ page, visit }) => {
  onlyInBrowsers('the commands of a page')
  await visit('/components/writing')
  await post(page).pressSequentially('Our bread')
  const list = page.getByRole('checkbox', { name: 'Bulleted list' }).first()
  await list.evaluate((button: HTMLElement) => {
    // All at once, so that the browser has told nobody yet where the cursor is.
    document.execCommand('insertParagraph')
    button.focus()
    button.click()
  })
  await page.keyboard.type('one')
  await press(page, 'Save the text')
  await expect(page.getByTestId('sent-html')).toHaveText('<div>Our bread</div>\n<div><ul><li>one</li></ul></div>')
})

test('the keys of each format do what the bar does, and leave nothing for the browser to do', async ({
  page,
  visit,
}) => {
  onlyInBrowsers('keys for formats')
  await visit('/components/writing')
  const left = await page.evaluateHandle(() => {
    const keys: string[] = []
    addEventListener('keydown', (event) => event.ctrlKey && !event.defaultPrevented && keys.push(event.key))
    return keys
  })
  await post(page).click()
  for (const format of ['Bold', 'Italic', 'Underline']) {
    await page.keyboard.press(`Control+${format[0]!.toLowerCase()}`)
    await expect(page.getByRole('checkbox', { name: format })).toBeChecked()
    await page.keyboard.type(format)
  }
  await expect(post(page).locator('b i u')).toHaveText('Underline')
  expect(new Set(await left.jsonValue())).toEqual(new Set(['Control']))
})

test('pasted HTML keeps its text and formats, and nothing of it runs', async ({ page, visit }) => {
  await visit('/components/writing')
  const run = 'document.title = "run"'
  await paste(post(page), `<p onclick='${run}'><b>Hi</b><img src="x" onerror='${run}'><script>${run}</script> you</p>`)
  await expect(post(page)).toHaveText('Hi you')
  await expect(post(page).locator('img, script, [onclick]')).toHaveCount(0)
  await post(page).getByText('Hi').click()
  await press(page, 'Save the text')
  await expect(page.getByTestId('sent-html')).toHaveText('<div><b>Hi</b> you</div>')
  await expect(page).not.toHaveTitle('run')
})

test('a description is edited in its dialog, without a bar if that is for members', async ({ page, visit }) => {
  onlyInChromium('the fields of requests')
  await page.route(`**${settingsApi.SETTINGS}*`, async (route) => {
    const response = await route.fetch()
    await route.fulfill({
      response,
      body: (await response.text()).replace('"special_editor":"0"', '"special_editor":"1"'),
    })
  })
  await visit('/components/writing')
  const box = page.getByRole('button', { name: /^Description, Two mornings/ })
  await box.click()
  const editor = page.getByRole('textbox', { name: 'Description', exact: true })
  await expect(editor).toBeFocused()
  await expect(editor.getByRole('link')).toHaveCount(0)
  await expect(page.getByLabel('Formatting')).toHaveCount(0)
  await expectAccessible(page)

  await page.keyboard.press('ControlOrMeta+U')
  await page.keyboard.type(' first')
  await expect(editor.locator('u')).toHaveCount(0)
  await page.getByRole('dialog').getByRole('button', { name: 'Submit' }).click()
  await expect(box).toHaveAccessibleName(/see beans.example first$/)

  await press(page, 'Theo Lindqvist')
  await box.click()
  await expect(page.getByRole('dialog').getByLabel('Formatting')).toBeVisible()
})

test('only "Save" writes a schedule, and what is live has no clock', async ({ page, signIn }) => {
  await signIn('theo', '/components/writing')
  const row = (name: string) => page.getByRole('group', { name, exact: true })
  const dialog = page.getByRole('dialog', { name: 'Schedule Post' })
  const save = () => dialog.getByRole('button', { name: 'Save' }).click()
  await expect(row('Edited, scheduled').getByRole('button')).toHaveAccessibleName('Schedule, Saturday Jul 05, 2031')
  await expect(row('Edited, live').getByRole('button')).toHaveCount(0)

  await row('New').getByRole('button').click()
  await setTime(dialog.getByLabel('Time', { exact: true }), '14:30')
  await save()
  await expect(dialog.getByLabel('Date', { exact: true })).toHaveAccessibleDescription('Please select date')
  await dialog.getByRole('button', { name: 'Cancel' }).click()
  await expect(dialog).toBeHidden()
  await expect(row('New')).toContainText('0 · 00:00')

  await row('New').getByRole('button').click()
  await setTime(dialog.getByLabel('Date', { exact: true }), '2031-07-05')
  await save()
  await expect(dialog.getByRole('button', { name: 'Timezone' })).toHaveAccessibleDescription('Please select time zone')
  await dialog.getByRole('button', { name: 'Timezone' }).click()
  await page.getByRole('radio', { name: 'America/Chicago' }).click()
  await expect(dialog.getByRole('button', { name: 'Timezone, America/Chicago' })).toBeVisible()
  await save()
  await expect(row('New')).toContainText('1 · 2031-07-05 · 00:00 · America/Chicago')
})

test('a time can be typed right after a click, and half of one holds its form up', async ({ page, signIn }) => {
  onlyInBrowsers('times that are typed')
  await signIn('theo', '/components/writing')
  const row = page.getByRole('group', { name: 'Edited, scheduled', exact: true })
  const dialog = page.getByRole('dialog', { name: 'Schedule Post' })
  const time = dialog.getByLabel('Time', { exact: true })
  await row.getByRole('button').click()
  await time.press('Backspace')
  await press(page, 'Save')
  await expect(time).toHaveAccessibleDescription('Please enter the whole time.')
  await expect(time).toBeFocused()
  await time.click({ position: { x: 5, y: 36 } })
  await page.keyboard.type('0915p')
  await press(page, 'Save')
  await expect(row).toContainText(' · 21:15 · ')
})
