import { expect, expectAccessible, press, test } from './harness'

test('commenting, replying and deleting keep the count, and a refusal loses nothing', async ({ page, signIn }) => {
  await signIn('amara', '/components')
  const thread = page.getByRole('group', { name: 'Comments of a post' })
  const box = thread.getByRole('textbox', { name: 'Write a comment' })
  const confirm = page.getByRole('dialog').getByRole('button', { name: 'Delete' })
  const expectCount = (count: number) => expect(page.getByText(`${count} published`)).toBeVisible()

  await box.fill('See you there')
  await box.press('Enter')
  await expectCount(4)
  await expect(box).toHaveValue('')

  await thread.getByRole('button', { name: 'Reply: Nadia Haddad' }).first().click()
  await expect(thread.getByRole('textbox', { name: 'Your reply to Nadia Haddad' })).toBeFocused()
  await page.keyboard.type('Good to know')
  await thread.getByRole('button', { name: 'Send' }).click()
  await expectCount(5)
  await expect(thread).toContainText(/See you there.*parking.*until noon.*Good to know.*new prints/)
  await expect(thread.getByRole('textbox')).toHaveCount(1)

  await press(page, 'Delete: Good to know')
  await expect(page.getByRole('dialog')).toContainText('Are you sure you want to delete this comment?')
  await expectAccessible(page)
  await confirm.click()
  await expectCount(4)

  await page.getByRole('switch', { name: 'Refuse comments and deletions' }).click()
  await press(page, 'Delete: See you there')
  await confirm.click()
  await expect(page.getByText('The sample says no.')).toBeVisible()
  await expect(thread.getByText('See you there')).toBeVisible()
  await expectCount(4)
  await box.fill('Kept')
  await box.press('Enter')
  await expect(box).toHaveValue('Kept')
})

test("a newcomer's comment waits for approval, and an event's goes without a question", async ({ page, signIn }) => {
  await signIn('ben', '/components')
  const thread = page.getByRole('group', { name: 'Comments of an event' })
  await thread.getByRole('textbox').fill('May I come?')
  await thread.getByRole('button', { name: 'Send' }).click()
  await expect(thread).toContainText(/May I come\?.*Pending/)
  await press(page, 'Delete: May I come?')
  await expect(thread).toContainText('Comments data not found')
})
