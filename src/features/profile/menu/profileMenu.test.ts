import { expect, test, vi } from 'vitest'
import { readSettings } from '@/core/session/rules'
import { profileMenu, type MenuSteps } from './profileMenu'

const own = [
  'Your Events',
  'Payments',
  'Orders',
  'Your Hub',
  'Inquiry',
  'Your Offers',
  'My Posts',
  'Manage Deals',
  'Saved list',
  'Sell & purchase',
  'Your Job',
  'Your Community',
]
const settings = readSettings({ custom_tab: '1' })
const plan = { plan_id: '1', subscription_price: '9.99' }
const nothing = { user: {}, plan: null, settings: null, helpList: [] }

const namesOf = (known: Partial<Parameters<typeof profileMenu>[0]>) =>
  profileMenu({ ...nothing, ...known }).map(({ tiles }) => tiles.map(({ name }) => name))

test.each([
  ['nothing is known yet', {}, own],
  ['a plan is sold', { plan }, own.toSpliced(4, 0, 'Go premium')],
  ['members have tabs', { settings }, own.toSpliced(5, 0, 'Premium Tab')],
  ['both', { plan, settings }, own.toSpliced(4, 0, 'Go premium', 'Premium Tab')],
])('the first group when %s', (_, known, names) => {
  expect(namesOf(known)[0]).toEqual(names)
})

const page = (help_page_id: string, status: string) => ({ help_page_id, status, page_name: '' })

test.each([
  ['the list hasn’t come', [], ['F.A.Q.', 'About Vicinora']],
  ['both are on', [page('5', '1'), page('24', '1')], ['F.A.Q.', 'About Vicinora']],
  ['one is off', [page('5', '0'), page('24', '1')], ['About Vicinora']],
  ['one is missing', [page('5', '1')], ['F.A.Q.']],
])('the help pages when %s', (_, helpList, names) => {
  expect(namesOf({ helpList })[2]).toEqual(['Help', ...names, 'Reset Password', 'Delete Account', 'Logout'])
})

test.each([
  ['1', ['CustomTabForm']],
  ['0', []],
])('"Premium Tab" leads members to its form, and others to what it is good for (%s)', (is_subscription, routes) => {
  const steps = { navigate: vi.fn(), showTabBenefits: vi.fn() }
  const menu = profileMenu({ ...nothing, user: { is_subscription }, settings })
  menu[0]?.tiles.find(({ name }) => name === 'Premium Tab')?.press(steps as unknown as MenuSteps)
  expect(steps.navigate.mock.calls.flat()).toEqual(routes)
  expect(steps.showTabBenefits).toHaveBeenCalledTimes(1 - routes.length)
})
