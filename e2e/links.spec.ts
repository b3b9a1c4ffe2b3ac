import { contentKinds, type ContentKind } from '@/features/content/kinds'
import { people } from '../server/features/accounts/demoPeople'
import { communities } from '../server/features/communities/demoCommunities'
import { idOfDeal } from '../server/features/deals/demo/dealList'
import { idOfEvent } from '../server/features/events/demo/demoEvents'
import { idOfPost } from '../server/features/posts/demo/demoPosts'
import { idOfThing } from '../server/features/product/demo/demoProducts'
import { expect, press, test } from './harness'
import { button, heading, shown } from './locators'
import { logInAs } from './steps/loginPage'

/** Something of each kind that can be shared, and a text that only its page shows. */
const shared: Record<ContentKind, [id: string, text: string]> = {
  post: [
    idOfPost('The kiln is open, and nothing cracked'),
    'Keep a plate for me. I will come once the shop is closed.',
  ],
  event: [idOfEvent('Throw your first bowl'), 'Throw your first bowl'],
  deal: [idOfDeal('firstBowl'), 'Throw your first bowl'],
  product: [idOfThing('stoneware-teapot'), 'Hand-thrown stoneware teapot'],
  job: ['60000', 'Weekend barista'],
  profile: [people.theo.user_id, 'Lindqvist Stoneware'],
  community: [communities.makers.id, 'Maplewood Makers'],
}

for (const [kind, [id, text]] of Object.entries(shared) as [ContentKind, [string, string]][]) {
  const { route, sharePath } = contentKinds[kind]

  test(`a shared ${kind} waits behind the login, also after a reload, and closing that leads home`, async ({
    page,
    visit,
  }) => {
    const isShown = () => expect(shown(page, text).first()).toBeVisible()
    await visit(`/${sharePath}/${id}`)
    // Guests see products.
    if (kind === 'product') return isShown()

    await expect(button(page, 'Login')).toBeVisible()
    await page.reload()
    await press(page, 'Close')
    await expect(heading(page, 'Home')).toBeVisible()

    await page.goto(`/${sharePath}/${id}`)
    await logInAs(page, 'ben')
    await isShown()
    await expect(page).toHaveURL(`/${route}/${id}`)
  })
}
