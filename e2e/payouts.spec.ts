import { payoutApi } from '@/core/api/endpoints'
import { pressInConsole } from '../server/console/testing'
import { people } from '../server/features/accounts/demoPeople'
import { idOfOrder } from '../server/features/orders/demo/demoOrders'
import { expect, expectAccessible, loseNextAnswer, openRoute, press, test, toast } from './harness'
import { beside, button, centsIn, field, shown } from './locators'
import { lossesToTell, setTime } from './phones'
import { answer, openOrder } from './steps/orderPage'

test.describe('in California', () => {
  test.use({ timezoneId: 'America/Los_Angeles' })

  test('Ben adds a bank account and edits it', async ({ page, signIn, backend }) => {
    await signIn('ben')
    await openRoute(page, 'Payout')
    await expect(shown(page, 'No Payouts Yet.')).toBeVisible()
    await press(page, 'Add Bank Account')
    await press(page, 'Save')
    await expect(toast(page)).toHaveText('Please enter your account name.')
    await field(page, 'Account Holder Name').fill('Ben Okafor')
    await field(page, 'Account Number').fill('123456789')
    await setTime(page.getByLabel('Date of Birth'), '1965-03-07')
    await field(page, 'Routing Number').fill('1100')
    await expect(shown(page, '07/Mar/1965')).toBeVisible()
    await expectAccessible(page)
    await press(page, 'Save')
    await expect(toast(page)).toHaveText('A routing number has 9 digits.')
    await expect(field(page, 'Routing Number')).toHaveAccessibleDescription('A routing number has 9 digits.')
    await field(page, 'Routing Number').fill('١١٠٠٠٠٠٠٠')
    await loseNextAnswer(page, payoutApi.GET_BANK_DETAIL, lossesToTell())
    await press(page, 'Save')
    await expect(shown(page, '*****6789')).toBeVisible()
    await expect(button(page, 'Add Bank Account')).toBeHidden()

    await press(page, 'EDIT')
    await field(page, 'Account Number').fill('5555 4321')
    await press(page, 'Save')
    await expect(shown(page, '****4321')).toBeVisible()

    await press(page, 'EDIT')
    await field(page, 'Account Holder Name').fill('Ben O. Okafor')
    // Another device changes the account meanwhile.
    backend.db.run(`UPDATE bank_account SET account_no = '77778888' WHERE user_id = ?`, people.ben.user_id)
    await press(page, 'Save')
    await expect(shown(page, '****8888')).toBeVisible()
    const { data } = await backend.post(payoutApi.GET_BANK_DETAIL, backend.signIn('ben'))
    expect(data).toMatchObject({ bank_acc_name: 'Ben O. Okafor', birthdate: '1965-03-07 20:00:00' })
  })
})

test('Theo earns what an order has promised, and the bank pays it out', async ({ secondBrowser, backend }) => {
  const order_id = idOfOrder('inShipping')
  const page = await secondBrowser('theo')
  await openRoute(page, 'notificationScreen')
  await press(page, 'Payout')
  const before = await centsIn(beside(page, 'Remaining Payout'))
  await expectAccessible(page)

  await openOrder(page, order_id)
  const promised = await centsIn(beside(page, /^Your Estimated Payment/))
  await pressInConsole(backend, 'Deliver a parcel', order_id)
  await answer(page, 'LATER')
  await press(page, 'Back')
  const owed = `$ ${((before + promised) / 100).toFixed(2)}`
  await expect(beside(page, 'Remaining Payout')).toHaveText(owed)

  await pressInConsole(backend, 'Pay out a seller', people.theo.user_id)
  await press(page, 'Back')
  await press(page, 'Payout')
  await expect(beside(page, 'Remaining Payout')).toHaveText('$ 0.00')
  await expect(shown(page, `+ ${owed}`)).toBeVisible()
  await expect(beside(page, 'Acc. No.').first()).toHaveText('********6789')
})

test('"You paid" lists what Amara has paid', async ({ page, signIn }) => {
  await signIn('amara')
  await openRoute(page, 'Payout')
  await page.getByRole('tab', { name: 'You paid' }).click()
  await expect(beside(page, 'Type of payment').filter({ hasText: 'Order' }).first()).toBeVisible()
  expect(await centsIn(beside(page, 'Total Pay'))).toBeGreaterThan(0)
  await expectAccessible(page)
})

test('what an existing server takes back for another reason is no payout', async ({ page, signIn }) => {
  const money = { total_payout: '12.00', remaining_balance: '3.00', account_no: '123456789' }
  const row = { id: '1', payout_for: '3', refund_no: '77', create_at: '2026-03-01 17:05:00', ...money }
  const answer = { status: true, data: { total: '0.00', pending: '3.00', list: [row] } }
  await page.route(`**${payoutApi.PAYOUT_LIST}`, (route) => route.fulfill({ json: answer }))
  await signIn('theo')
  await openRoute(page, 'Payout')
  await expect(beside(page, 'Refund #')).toHaveText('77')
  await expect(shown(page, '- $ 12.00')).toBeVisible()
  await expect(shown(page, 'Refund To Buyer')).toBeHidden()
})
