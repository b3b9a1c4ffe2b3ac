import { payoutApi } from '@/core/api/endpoints'
import { people } from '../server/features/accounts/demoPeople'
import { onlyInChromium } from './firefox'
import { expect, expectAccessible, openRoute, openTab, press, test, toast } from './harness'
import { button, field, group, heading, shown } from './locators'

test('Theo sees to his bank account, turns the pages of his payouts and edits a post', async ({ page, signIn }) => {
  await signIn('theo')
  await openRoute(page, 'SellerMaster', { profile: `https://vicinora.example/store/${people.theo.user_id}/` })
  await expect(field(page, 'Account Holder Name')).toHaveValue('Theo Lindqvist')
  await expectAccessible(page)
  await field(page, 'Account Holder Name').fill('')
  await press(page, 'Save')
  await expect(toast(page)).toHaveText('Please enter your account name.')
  await field(page, 'Account Holder Name').fill('T. Lindqvist')
  await press(page, 'Save')
  await expect(toast(page)).toHaveText('Bank details updated!')

  await expect(button(page, 'Previous')).toBeDisabled()
  await press(page, 'Next')
  await expect(shown(page, '2')).toBeVisible()
  onlyInChromium('the fields of requests')
  // On return there are fewer payouts, and no second page.
  await page.route(`**${payoutApi.PAYOUT_LIST}`, async (route) => {
    const answer = await (await route.fetch()).json()
    await route.fulfill({ json: { ...answer, data: { ...answer.data, list: answer.data.list.slice(0, 6) } } })
  })
  await openRoute(page, 'Payout')
  await page.goBack()
  await expect(button(page, 'Next')).toBeDisabled()
  await expect(shown(page, '1')).toBeVisible()

  await openTab(page, 'Posts')
  const post = group(page, 'The kiln is open, and nothing cracked')
  await expect(shown(post, 'Approved')).toBeVisible()
  await expect(post.getByLabel(/^\d+ views$/)).toBeVisible()
  await expectAccessible(page)
  await post.getByRole('button', { name: 'Post options' }).click()
  await press(page, 'Edit')
  await expect(field(page, 'Title')).toHaveText('The kiln is open, and nothing cracked')
  await page.goBack()
  await openTab(page, 'Business')
  await expect(heading(page, 'Business details')).toBeVisible()
  await expect(button(page, 'Lindqvist Stoneware')).toBeVisible()
})

test('nobody edits or deletes the posts of another seller', async ({ page, signIn }) => {
  await signIn('amara')
  await openRoute(page, 'SellerMaster', { profile: people.theo.user_id })
  await openTab(page, 'Posts')
  await expect(group(page, 'The kiln is open, and nothing cracked')).toBeVisible()
  await expect(button(page, 'Post options')).toHaveCount(0)
})
