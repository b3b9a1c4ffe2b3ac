import { chatKey } from '@/features/chat/chatKey'
import { emailOf, people } from '../server/features/accounts/demoPeople'
import { idOfOrder } from '../server/features/orders/demo/demoOrders'
import { idOfThing } from '../server/features/product/demo/demoProducts'
import { expect, openRoute, openTab, press, test, toast } from './harness'
import { button, dialog, heading, shown, tiles } from './locators'
import { logIn } from './steps/loginPage'
import { openOrder, orderPage } from './steps/orderPage'

test('an account stays while an order is open; once deleted, it leaves others their orders and conversations', async ({
  page: theo,
  signIn,
  secondBrowser,
  backend,
}) => {
  const deleteAccount = async () => {
    await press(theo, 'Delete Account')
    await dialog(theo, 'Delete').getByRole('button', { name: 'Delete', exact: true }).click()
  }
  const [amara] = await Promise.all([secondBrowser('amara'), signIn('theo')])
  await press(theo, 'Open menu')
  await press(theo, 'Profile')
  await deleteAccount()
  await expect(toast(theo)).toHaveText('Please finish or cancel your open orders first.')
  await expect(heading(theo, people.theo.first_name)).toBeVisible()

  backend.db.run("UPDATE orders SET order_status = '9'")
  backend.db.run("UPDATE deal SET ends_at = '2020-01-01 00:00:00'")
  await deleteAccount()
  await press(theo, 'Login')
  await logIn(theo, emailOf('theo'), people.theo.password)
  await expect(toast(theo)).toHaveText('Incorrect email or password.')

  await openTab(amara, 'Marketplace')
  await expect(tiles(amara).first()).toBeVisible()
  await expect(tiles(amara).filter({ hasText: 'teapot' })).toHaveCount(0)
  await openRoute(amara, 'SellerProductsList', { sellerId: people.theo.user_id })
  await expect(shown(amara, 'This account no longer exists.').first()).toBeVisible()

  await openOrder(amara, idOfOrder('collected'))
  await expect(orderPage(amara)).toBeVisible()
  await expect(shown(amara, 'Deleted user')).toBeVisible()
  await expect(shown(amara, 'Seller Information')).toBeVisible()
  await expect(button(amara, 'View Store')).toBeHidden()
  const parties = { sellerId: people.theo.user_id, buyerId: people.amara.user_id }
  const str = chatKey({ productId: idOfThing('stoneware-teapot'), ...parties })
  await openRoute(amara, 'chatDetailScreen', { str })
  await expect(amara.getByRole('log', { name: 'Messages' })).toContainText('The garage is open from ten.')
  await expect(shown(amara, 'This account no longer exists.')).toBeVisible()
  await expect(button(amara, 'Send')).toBeHidden()
})
