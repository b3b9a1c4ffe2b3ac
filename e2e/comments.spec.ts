import { feedcategoriesApi } from '@/core/api/endpoints'
import { people } from '../server/features/accounts/demoPeople'
import { removeComment } from '../server/features/content/comments'
import { theosPosts } from '../server/features/posts/demo/demoPosts'
import { expect, expectAccessible, holdRequests, loseNextAnswer, openRoute, press, test } from './harness'
import { dialog, field, shown } from './locators'

test('commenting, replying and deleting keep the count, and a refusal loses nothing', async ({ page, signIn }) => {
  await signIn('amara', '/components/content')
  const thread = page.getByRole('group', { name: 'Comments of a post' })
  const box = thread.getByRole('textbox', { name: 'Write a comment' })
  const confirm = page.getByRole('dialog').getByRole('button', { name: 'Delete' })
  const expectCount = (count: number) => expect(page.getByText(`${count} published`)).toBeVisible()

  await box.fill('See you there')
  await box.press('Enter')
  await expectCount(4)
  await expect(box).toHaveValue('')

  const reply = thread.getByRole('button', { name: 'Reply: Nadia Haddad' }).first()
  const replyBox = thread.getByRole('textbox', { name: 'Your reply to Nadia Haddad' })
  await reply.click()
  await expect(replyBox).toBeFocused()
  // It leads back there from elsewhere.
  await box.focus()
  await reply.click()
  await expect(replyBox).toBeFocused()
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
  await press(page, 'Reply: Amara Reyes')
  await page.keyboard.type('At ten')
  await press(page, 'Delete: See you there')
  await confirm.click()
  await expect(page.getByText('The sample says no.')).toBeVisible()
  await expect(thread.getByText('See you there')).toBeVisible()
  await expect(thread.getByRole('textbox', { name: 'Your reply to Amara Reyes' })).toHaveValue('At ten')
  await expectCount(4)
  await box.fill('Kept')
  await box.press('Enter')
  await expect(box).toHaveValue('Kept')
})

test('the same words are another comment once their box was empty, although the first answer got lost', async ({
  page,
  signIn,
}) => {
  await signIn('amara', `/FeedDetailScreen/${theosPosts.forMakers.id}`)
  const box = field(page, 'Write a comment')
  const thanks = shown(page, 'Thank you!')
  // It is asked again by itself.
  await loseNextAnswer(page, feedcategoriesApi.FEED_COMMENT_ADD)
  await loseNextAnswer(page, feedcategoriesApi.FEED_COMMENT_ADD)
  await box.fill('Thank you!')
  await press(page, 'Send')
  await expect(thanks).toHaveCount(1)
  await press(page, 'Send')
  await expect(box).toHaveValue('')
  await expect(thanks).toHaveCount(1)

  await loseNextAnswer(page, feedcategoriesApi.FEED_COMMENT_ADD)
  await loseNextAnswer(page, feedcategoriesApi.FEED_COMMENT_ADD)
  await box.fill('Thank you!')
  await press(page, 'Send')
  await expect(thanks).toHaveCount(2)
  await box.clear()
  await box.fill('Thank you!')
  await press(page, 'Send')
  await expect(thanks).toHaveCount(3)
})

test("a newcomer's comment waits for approval, and an event's goes without a question", async ({ page, signIn }) => {
  await signIn('ben', '/components/content')
  const thread = page.getByRole('group', { name: 'Comments of an event' })
  await thread.getByRole('textbox').fill('May I come?')
  await thread.getByRole('button', { name: 'Send' }).click()
  await expect(thread).toContainText(/May I come\?.*Pending/)
  await expect(thread.getByRole('textbox')).toHaveValue('')
  await thread.getByRole('textbox').fill('With my dog?')
  await thread.getByRole('button', { name: 'Send' }).click()
  // A double tap takes one comment, and spares the one that moves up.
  await thread.getByLabel('Delete: With my dog?').dblclick()
  await press(page, 'Delete: May I come?')
  await expect(thread).toContainText('Comments data not found')
})

test('a thread that fills its screen shows what is being written, and what was sent', async ({ page, signIn }) => {
  await signIn('amara', '/components/content')
  const thread = page.getByRole('group', { name: 'Comments of an event' })
  const box = thread.getByRole('textbox', { name: 'Write a comment' })
  async function write(text: string) {
    await box.fill(text)
    await box.press('Enter')
    await expect(box).toHaveValue('')
  }
  for (const text of ['One', 'Two', 'Three', 'Four', 'Five', 'Six']) await write(text)
  await thread.evaluate((element) => element.scrollIntoView())

  await thread.getByText('One').scrollIntoViewIfNeeded()
  await write('Seven')
  await expect(thread.getByText('Seven')).toBeInViewport()

  await thread.getByRole('button', { name: 'Reply: Amara Reyes' }).last().click()
  // As a keyboard does.
  await thread.evaluate((element) => (element.style.height = '220px'))
  await expect(thread.getByRole('textbox', { name: 'Your reply to Amara Reyes' })).toBeInViewport()
})

test('a reply can be sent although the comment that it answers has been deleted meanwhile', async ({
  page,
  signIn,
  backend,
}) => {
  const post = { story_id: theosPosts.forMakers.id, status: '1', replay_id: '' } as const
  const ask = async () => {
    const fields = { ...post, ...backend.signIn('theo'), comment: 'Would you ship it?' }
    return (await backend.post(feedcategoriesApi.FEED_COMMENT_ADD, fields)).data!.comment_data.story_comment_id
  }
  const question = await ask()
  await signIn('amara', `/FeedDetailScreen/${post.story_id}`)
  await press(page, 'Reply: Theo Lindqvist')
  await expect(field(page, 'Your reply to Theo Lindqvist')).toBeFocused()
  await page.keyboard.type('Better come by')
  removeComment(backend.db, question, people.theo.user_id)
  await press(page, 'Send')
  await expect(shown(page, 'Would you ship it?')).toHaveCount(0)

  const box = field(page, 'Write a comment')
  await expect(box).toHaveValue('Better come by')
  await expect(box).toBeFocused()
  await page.keyboard.type(' on Saturday')
  await press(page, 'Send')
  await expect(shown(page, 'Better come by on Saturday')).toHaveCount(1)
  await expect(box).toHaveValue('')
})

test('the question whether to give up a comment goes with its page, once that has been sent', async ({
  page,
  signIn,
}) => {
  await signIn('amara')
  await openRoute(page, 'FeedDetailScreen', { feed_id: theosPosts.forMakers.id })
  await field(page, 'Write a comment').fill('Thank you!')
  const answer = await holdRequests(page, feedcategoriesApi.FEED_COMMENT_ADD)
  await press(page, 'Send')
  await page.goBack()
  await expect(dialog(page, 'Discard')).toBeVisible()
  await answer.release()
  await expect(dialog(page)).toBeHidden()
  await expect(field(page, 'Write a comment')).toBeHidden()
})
