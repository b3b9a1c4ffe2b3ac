import type { Page, WebSocket, WebSocketRoute } from '@playwright/test'
import { sellerApi } from '@/core/api/endpoints'
import { TestConversation } from '@/testing/TestConversation'
import { people } from '../server/features/accounts/demoPeople'
import { scroll } from './gestures'
import { expect, expectAccessible, openRoute, press, pushesReach, setTab, tapPush, test, toast } from './harness'
import { button, shown } from './locators'

const composer = (page: Page) => page.getByRole('textbox', { name: 'Type your message...' })
const thread = (page: Page) => page.getByRole('log', { name: 'Messages' })
const chatButton = (page: Page, count: number) => page.getByRole('button', { name: `Chat, ${count} new` })
const rows = (page: Page) => page.getByRole('button', { name: /, [A-Z][a-z]{2} \d\d$/ })
const rowOf = (page: Page, name: string) => rows(page).filter({ hasText: name })

// The header's badge adds the offers that wait for an answer, which the offers' flows check. Here it counts messages.
test.beforeEach(({ backend }) => void backend.db.run('DELETE FROM offer'))

async function send(page: Page, text: string) {
  await composer(page).fill(text)
  await press(page, 'Send')
  await expect(composer(page)).toHaveValue('')
}

async function open(page: Page, { key }: TestConversation) {
  await openRoute(page, 'chatDetailScreen', { str: key })
  await thread(page).waitFor()
}

test('a first question reaches the seller as a push, and then both talk live', async ({
  page: ben,
  signIn,
  secondBrowser,
  backend,
}) => {
  const talk = new TestConversation(backend, 'theo', 'ben')
  const waiting = talk.allUnreadOf('theo')
  const theo = await secondBrowser('theo')
  await chatButton(theo, waiting).waitFor()

  await signIn('ben', `/productDetail/${talk.productId}`)
  await press(ben, 'Ask')
  await thread(ben).waitFor()
  await expect(composer(ben)).toHaveValue('Hi, is this still available ?')
  await expect(ben.getByText('Offline')).toBeVisible()
  await ben.getByRole('button', { name: 'Send' }).dblclick()
  await expect(thread(ben)).toContainText('Hi, is this still available ?')
  await expect(composer(ben)).toHaveValue('')

  await theo.getByRole('button', { name: /Message from Ben Okafor - Hi, is this/ }).click()
  await expect(theo.getByRole('tab', { name: `Messages, ${waiting + 1} new` })).toBeVisible()
  await expect(rowOf(theo, 'Ben')).toHaveAccessibleName(/, 1 new, Hi, is this still available/)
  await rowOf(theo, 'Ben').click()
  await expect(composer(theo)).toHaveValue('Yes, it is available')
  await expect(theo.getByText('Online')).toBeVisible()

  // What Theo has begun to type is his, whatever arrives.
  await composer(theo).fill('Yes, come')
  await expect(ben.getByText('Online')).toBeVisible()
  await send(ben, 'I could come today')
  await expect(thread(theo)).toContainText('I could come today')
  await press(theo, 'Send')
  await expect(thread(ben)).toContainText('Yes, come')
  await expectAccessible(ben)

  await press(ben, 'About Theo Lindqvist')
  await expect(ben.getByRole('dialog')).toContainText(people.theo.about_store)
  await ben.getByRole('dialog').getByRole('button', { name: 'Follow: Theo' }).click()
  await expectAccessible(ben)
  await press(ben, 'Close')
  await expect(ben.getByRole('dialog')).toBeHidden()
  await expect(ben.getByRole('button', { name: 'Following: Theo' })).toBeVisible()

  await press(theo, 'Back')
  await expect(rowOf(theo, 'Ben')).toHaveAccessibleName(/Yes, come/)
  await press(theo, 'Back')
  await expect(chatButton(theo, waiting)).toBeVisible()
  expect(talk.texts()).toEqual(['Hi, is this still available ?', 'I could come today', 'Yes, come'])
  expect([talk.pushesTo('theo').length, talk.pushesTo('ben').length, talk.unreadOf('ben')]).toEqual([1, 0, 0])
})

test('whoever isn’t looking at the conversation gets a push and a count', async ({
  page: ben,
  signIn,
  secondBrowser,
  backend,
}) => {
  const talk = new TestConversation(backend, 'theo', 'ben')
  talk.say('ben', 'Hello', { seen: true })
  const [theo] = await Promise.all([secondBrowser('theo'), signIn('ben')])
  await Promise.all([open(theo, talk), open(ben, talk)])
  const isUnread = () => talk.messages().at(-1)?.read === false

  async function missMessage(text: string, leave: () => Promise<unknown>) {
    const before = talk.pushesTo('theo')
    await expect.poll(() => talk.presenceOf('theo')).toBe('ONLINE')
    await leave()
    await expect.poll(() => talk.presenceOf('theo')).toBe('OFFLINE')
    await send(ben, text)
    await expect.poll(() => talk.pushesTo('theo')).toEqual([...before, `Message from Ben Okafor - ${text}`])
    expect([talk.unreadOf('theo'), isUnread()]).toEqual([1, true])
  }
  async function expectCaughtUp(text: string) {
    await expect(thread(theo)).toContainText(text)
    await expect.poll(() => [talk.unreadOf('theo'), isUnread()]).toEqual([0, false])
  }

  await missMessage('Covered', () => openRoute(theo, 'productDetail', { product_id: talk.productId }))
  await theo.goBack()
  await expectCaughtUp('Covered')

  await missMessage('Hidden', () => setTab(theo, 'hidden'))
  await setTab(theo, 'visible')
  await expectCaughtUp('Hidden')

  await Promise.all([composer(ben).fill('From Ben'), composer(theo).fill('From Theo')])
  await Promise.all([press(ben, 'Send'), press(theo, 'Send')])
  for (const page of [ben, theo]) await expect(thread(page)).toContainText(/From Ben.*From Theo|From Theo.*From Ben/)
  await expect.poll(() => talk.messages().every(({ read }) => read)).toBe(true)

  await missMessage('Closed', () => theo.close())
})

test('the hub lists conversations by filter and name, and two of them take no message', async ({ page, signIn }) => {
  const expectRows = (...names: string[]) =>
    expect(rows(page))
      .toContainText(names)
      .then(() => expect(rows(page)).toHaveCount(names.length))
  const search = page.getByRole('textbox', { name: 'Search', exact: true })

  // This browser never gets registered for pushes.
  await page.route('**/{updateToken,push/stream?*}', (route) => route.abort())
  await signIn('amara')
  await chatButton(page, 3).waitFor()
  await page.reload()
  await press(page, 'Chat, 3 new')
  await expectRows('Oliver', 'Theo', 'Lucia', 'Samuel')
  await expectAccessible(page)
  // A page that is enlarged by a third has that much less room.
  await page.setViewportSize({ width: 293, height: 633 })
  const label = shown(page, 'Messages')
  await expect.poll(() => label.evaluate((text) => text.scrollWidth <= text.clientWidth)).toBe(true)
  await page.setViewportSize({ width: 390, height: 844 })

  await press(page, 'Buying')
  await expectRows('Oliver', 'Theo')
  await search.fill('LU')
  await expect(page.getByText('No chats available.')).toBeVisible()
  await page.getByRole('tab', { name: 'Notification' }).click()
  await expect(search).toBeHidden()
  await page.getByRole('tab', { name: 'Messages, 3 new' }).click()
  await press(page, 'Selling')
  await expectRows('Lucia')
  await search.clear()
  await expectRows('Lucia', 'Samuel')

  for (const [filter, name, refusal] of [
    ['Blocked', 'Eli', 'You have blocked this chat. Unblock to send message.'],
    ['Archived', 'Ingrid', 'Chat is Archived. Unarchive to send message.'],
  ] as const) {
    await press(page, 'More')
    await press(page, filter)
    await expect(page.getByRole('dialog')).toBeHidden()
    await expectRows(name)
    await rowOf(page, name).click()
    await composer(page).fill('Hello again')
    await press(page, 'Send')
    await expect(toast(page)).toHaveText(refusal)
    await expect(composer(page)).toHaveValue('Hello again')
    await press(page, 'Back')
    await expectRows('Oliver', 'Theo', 'Lucia', 'Samuel')
  }
})

test('the badge counts what came while the app was away, although its line has died unnoticed', async ({
  page,
  signIn,
  backend,
}) => {
  let isDead = false
  await page.routeWebSocket(/\.ws/, (socket) => {
    const server = socket.connectToServer()
    socket.onMessage((message) => (isDead ? socket.close() : server.send(message)))
    isDead = false
  })
  await signIn('amara')
  await expect(chatButton(page, 3)).toBeVisible()
  await setTab(page, 'hidden')
  new TestConversation(backend, 'theo', 'amara').say('theo', 'Ping')
  isDead = true
  await setTab(page, 'visible')
  await expect(chatButton(page, 4)).toBeVisible()
})

test('the badge follows what is read and what arrives, and a logout leaves nothing of the chat', async ({
  page,
  signIn,
  backend,
}) => {
  const sockets: WebSocket[] = []
  page.on('websocket', (socket) => sockets.push(socket))
  await signIn('amara')
  await press(page, 'Chat, 3 new')
  await rowOf(page, 'Oliver').click()
  await expect(thread(page)).toContainText('ride it round the block')
  await press(page, 'Back')
  await press(page, 'Back')
  await expect(chatButton(page, 1)).toBeVisible()

  // What came while the app was away, without a push that it could hear, counts on its return.
  await setTab(page, 'hidden')
  new TestConversation(backend, 'theo', 'amara').say('theo', 'Ping')
  await setTab(page, 'visible')
  await expect(chatButton(page, 2)).toBeVisible()

  for (const button of ['Open menu', 'Profile', 'Logout', 'YES']) await press(page, button)
  await expect.poll(() => sockets.map((socket) => socket.isClosed())).toEqual([true])
  await openRoute(page, 'chatScreen')
  await expect(page.getByRole('button', { name: 'Sign up' })).toBeVisible()
  // His name may stand in the guest's feed.
  await expect(page.getByText('ride it round the block')).toHaveCount(0)
})

/** Each prepares a page, and gives the switch that cuts it off and connects it again. */
const outages: Record<string, (page: Page) => Promise<(isDown: boolean) => Promise<unknown>>> = {
  offline: async (page) => (isDown) => page.context().setOffline(isDown),
  async 'with the server stopped'(page) {
    let isStopped = false
    const sockets: WebSocketRoute[] = []
    await page.route('**/api/**', (route) => (isStopped ? route.abort() : route.continue()))
    await page.routeWebSocket(/\.ws/, (socket) =>
      isStopped ? socket.close() : sockets.push(socket, socket.connectToServer()),
    )
    return (isDown) => {
      isStopped = isDown
      return Promise.all(sockets.splice(0).map((socket) => socket.close()))
    }
  },
}

/** Longer than the app waits for a database that doesn't answer. */
const givenUp = { timeout: 20_000 }

for (const [outage, prepare] of Object.entries(outages)) {
  test(`${outage}, a message fails for good, the rows stay, and then the thread catches up`, async ({
    page,
    signIn,
    backend,
  }) => {
    test.slow()
    const setDown = await prepare(page)
    const talk = new TestConversation(backend, 'theo', 'ben')
    talk.say('theo', 'Hello')
    await signIn('ben')
    await press(page, 'Chat, 1 new')
    await rowOf(page, 'Theo').click()
    await page.getByText('Maplewood, NJ').waitFor()
    await expect.poll(() => talk.presenceOf('ben')).toBe('ONLINE')

    await setDown(true)
    await composer(page).fill('Lost')
    await press(page, 'Send')
    await expect(toast(page)).toHaveText('Network error.', givenUp)
    await expect(page.getByRole('progressbar')).toHaveCount(0, givenUp)
    await expect(composer(page)).toHaveValue('Lost')
    await press(page, 'Back')
    await expect(page.getByRole('button', { name: 'Retry' })).toBeVisible(givenUp)
    await expect(page.getByRole('progressbar')).toHaveCount(0)
    await rowOf(page, 'Theo').click()
    await expect(page.getByText('Please check your connection.')).toBeVisible(givenUp)

    talk.say('theo', 'Are you there?')
    await setDown(false)
    await expect(thread(page)).toContainText('Are you there?', givenUp)
    await expect.poll(() => [talk.presenceOf('ben'), talk.unreadOf('ben')]).toEqual(['ONLINE', 0])
    await send(page, 'Yes')
    await expect.poll(() => talk.texts()).toEqual(['Hello', 'Are you there?', 'Yes'])
  })
}

test('a conversation opens on a slow line, too', async ({ page, signIn, backend }) => {
  const talk = new TestConversation(backend, 'theo', 'ben')
  talk.say('theo', 'Hello')
  // Getting there and the first answer take longer than anybody waits for one answer, but each of them doesn't.
  await page.routeWebSocket(/\.ws/, (socket) => {
    const server = socket.connectToServer()
    server.onMessage((message) => void setTimeout(() => socket.send(message), 5500))
  })
  await signIn('ben')
  await openRoute(page, 'chatDetailScreen', { str: talk.key })
  await expect(thread(page)).toContainText('Hello', { timeout: 20_000 })
})

test('quick messages arrive one after the other, and what is typed meanwhile stays', async ({
  page,
  signIn,
  backend,
}) => {
  const talk = new TestConversation(backend, 'theo', 'ben')
  talk.say('theo', 'Hello')
  let release = () => {}
  const held = new Promise<void>((resolve) => (release = resolve))
  await page.routeWebSocket(/\.ws/, (socket) => {
    const server = socket.connectToServer()
    socket.onMessage(async (message) => {
      if (/"a":"p".*MESSAGES/.test(String(message))) await held
      server.send(message)
    })
  })
  await signIn('ben')
  await open(page, talk)
  for (const text of ['Yes', 'At five?', 'Or six?']) await send(page, text)
  await composer(page).fill('I can')
  release()
  await expect.poll(() => talk.texts()).toEqual(['Hello', 'Yes', 'At five?', 'Or six?'])
  await expect(page.getByRole('progressbar')).toHaveCount(0)
  await expect(composer(page)).toHaveValue('I can')
})

test('what is being written waits while a push and the other conversations are looked at', async ({
  page,
  signIn,
  backend,
}) => {
  const talk = new TestConversation(backend, 'theo', 'ben')
  const id = talk.productId
  // The product's page has told who sells it.
  await page.route(`**${sellerApi.GET_PROFILE}`, (route) => route.abort())
  await Promise.all([pushesReach(page), signIn('ben', `/productDetail/${id}`)])
  await press(page, 'Ask')
  await thread(page).waitFor()
  await expect(page.getByRole('heading', { name: 'Chat with Theo Lindqvist' })).toBeAttached()
  await composer(page).fill('Half a thought')

  const payload = { title: 'News', body: 'Look here.', data: { type: 'PRODUCT_DETAILS', id } } as const
  backend.outbox.push({ user_id: people.ben.user_id, payload })
  await tapPush(page, 'Look here.')
  await expect(button(page, 'Buy Now')).toBeVisible()
  await page.goBack()
  await expect(composer(page)).toHaveValue('Half a thought')

  await press(page, 'Back')
  await press(page, 'Ask')
  await expect(composer(page)).toHaveValue('Half a thought')
  await press(page, 'Send')
  await expect(composer(page)).toHaveValue('')
  await expect.poll(() => talk.texts()).toEqual(['Half a thought'])
})

test('a conversation outlives its product, and a made-up key opens none', async ({ page, signIn, backend }) => {
  const talk = new TestConversation(backend, 'theo', 'ben')
  talk.say('theo', 'Sorry, it broke')
  backend.db.run("UPDATE product SET name = 'Vase', deleted_at = '2026-01-01' WHERE product_id = ?", talk.productId)
  await signIn('ben')
  await press(page, 'Chat, 1 new')
  await rowOf(page, 'Theo').click()
  await expect(thread(page)).toContainText('Sorry, it broke')
  await expect(page.getByRole('button', { name: 'Vase, Maplewood, NJ' })).toBeVisible()

  await openRoute(page, 'chatDetailScreen', { str: `${talk.key}/../..` })
  await expect(page.getByRole('heading', { name: 'Chats' })).toBeVisible()
  await expect(composer(page)).toBeHidden()
})

test('a business’s buttons all have room on a narrow phone', async ({ page, signIn, backend }) => {
  await page.setViewportSize({ width: 320, height: 568 })
  await signIn('ben')
  await open(page, new TestConversation(backend, 'theo', 'ben'))
  for (const name of ['Call', 'Contact us', 'Business detail'])
    await expect(button(page, name)).toBeInViewport({ ratio: 1 })

  await page.setViewportSize({ width: 375, height: 667 })
  await button(page, 'Follow: Theo Lindqvist').waitFor()
  const premium = page.getByLabel('Premium', { exact: true }).filter({ visible: true })
  const [mark, follow] = [await premium.boundingBox(), await button(page, 'Follow: Theo Lindqvist').boundingBox()]
  expect(mark && follow && follow.x - (mark.x + mark.width)).toBeGreaterThan(0)
})

test('a long thread opens at its newest message, and scrolls back to its first', async ({ page, signIn, backend }) => {
  const talk = new TestConversation(backend, 'theo', 'ben')
  for (let n = 1; n <= 120; n++) talk.say(n % 2 ? 'ben' : 'theo', `Number ${n}.`, { seen: true })
  await signIn('ben')
  await open(page, talk)
  await expect(page.getByText('Number 120.')).toBeInViewport()
  await expect(page.getByText('Number 1.')).toHaveCount(0)

  await expect(async () => {
    await scroll(page, -3000)
    await expect(page.getByText('Number 1.')).toBeInViewport({ timeout: 300 })
  }).toPass()
  await send(page, 'Back down')
  await expect(thread(page).getByText('Back down')).toBeInViewport()
})
