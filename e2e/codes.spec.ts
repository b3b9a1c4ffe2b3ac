import { readFile } from 'node:fs/promises'
import type { Page } from '@playwright/test'
import sharp from 'sharp'
import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader'
import { EVENT_APIS } from '@/core/api/endpoints'
import { people } from '../server/features/accounts/demoPeople'
import { communities } from '../server/features/communities/demoCommunities'
import { idOfEvent } from '../server/features/events/demo/demoEvents'
import { test } from './camera'
import { expect, expectAccessible, openRoute, press, routeInFront, toast } from './harness'
import { button, dialog, heading, shown } from './locators'
import { lossesToTell, onlyInBrowsers, onPhone } from './phones'

const { theo, ben } = people
const profileOf = ({ user_id }: { user_id: string }) => `Home/sellerStoreShare/${user_id}`

const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true })

/** The camera, its reader and what a code leads to take a busy machine longer than an `expect` waits. */
const patiently = { timeout: 30_000 }

async function openScanner(page: Page) {
  await openRoute(page, 'QRcodeScreen')
  await tab(page, 'Scan').click()
}

/** What the code on the downloaded card says. A phone's gallery names its pictures by itself. */
async function download(page: Page, name: string, control = 'Download QR code') {
  const saved = page.waitForEvent('download')
  await press(page, control)
  const file = await saved
  await expect(toast(page)).toHaveText('QR code saved to photo gallery.')
  if (!onPhone()) expect(file.suggestedFilename().replace(/\.(jpeg|png)$/, '')).toBe(name)
  const wasmBinary = new Uint8Array(await readFile('node_modules/zxing-wasm/dist/reader/zxing_reader.wasm')).buffer
  prepareZXingModule({ overrides: { wasmBinary } })
  const [code] = await readBarcodes(
    await sharp(await readFile(await file.path()))
      .png()
      .toBuffer(),
  )
  return code?.text
}

test('each kind of code names what it leads to, and is downloaded on its card', async ({ page, backend, signIn }) => {
  const asked: string[] = []
  page.on('request', (request) => asked.push(request.url()))
  await signIn('theo')

  await openRoute(page, 'QRcodeScreen')
  await expect(shown(page, 'Vicinora connect')).toBeVisible()
  await expectAccessible(page)
  const link = (path: string) => `${backend.address}/${path}`
  expect(await download(page, 'Theo Lindqvist')).toBe(link(profileOf(theo)))
  await press(page, 'Back')

  const event = 'Throw your first bowl'
  await openRoute(page, 'usereventlist')
  await press(page, `QR code: ${event}`)
  await expect(shown(page, 'By Theo Lindqvist')).toBeVisible()
  expect(await download(page, event)).toBe(link(`Home/eventShare/${idOfEvent(event)}`))

  await openRoute(page, 'SellerProductsList', { sellerId: theo.user_id })
  await press(page, 'QR code')
  await expect(shown(page, /^Scan to access events/)).toBeVisible()
  expect(await download(page, theo.store)).toBe(link(profileOf(theo)))

  const { id, name } = communities.makers
  await openRoute(page, 'CommunitiesView', { communityId: id })
  await press(page, 'QR code')
  await expect(shown(page, 'Vicinora community')).toBeVisible()
  expect(await download(page, name)).toBe(link(`Home/communityShare/${id}`))

  // The reader of codes is large, and nobody has asked for it yet.
  expect(asked.filter((address) => /CodeCamera|zxing/.test(address))).toEqual([])
})

test('a card in a window is downloaded with its code, too', async ({ page, visit }) => {
  await visit('/components/overlays')
  await press(page, 'QrCard')
  expect(await download(page, 'Street fair', 'Download')).toBe('https://vicinora.example/app/eventdetails/1')
})

test('a long name stays on its card', async ({ page, backend, signIn }) => {
  const name = 'Wolfeschlegelsteinhausenbergerdorff and his many neighbours'
  backend.db.run('UPDATE user SET first_name = ? WHERE user_id = ?', name, ben.user_id)
  await signIn('ben')
  await openRoute(page, 'QRcodeScreen')
  const { width = 0 } = (await shown(page, name).boundingBox()) ?? {}
  expect(width).toBeGreaterThan(200)
  expect(width).toBeLessThan(320)
})

test('a person’s code is followed by their store, other codes are only told about', async ({
  page,
  backend,
  signIn,
  camera,
}) => {
  const asked: URL[] = []
  page.on('request', (request) => asked.push(new URL(request.url())))
  await camera.show('WIFI:T:WPA;S:Corner Café;P:oven;;', `${backend.address}/${profileOf(theo)}`)
  await signIn('ben')
  await openScanner(page)
  await expect(toast(page)).toHaveText('This is not a Vicinora code.', patiently)
  await expect
    .poll(() => routeInFront(page))
    .toMatchObject({
      name: 'SellerProductsList',
      params: { sellerId: theo.user_id },
    })
  const follows = backend.db.all('SELECT followed_id FROM follow WHERE follower_id = ?', ben.user_id)
  expect(follows).toContainEqual({ followed_id: theo.user_id })
  expect(asked.filter(({ pathname }) => pathname.endsWith('/AddFollow'))).toHaveLength(1)
  expect(asked.filter(({ origin, protocol }) => protocol !== 'data:' && origin !== backend.address)).toEqual([])

  await press(page, 'Back')
  await expect(shown(page, 'Open this page anew to scan another code.')).toBeVisible()
})

test('codes of others that are in sight together are told about once', async ({ page, signIn, camera }) => {
  await camera.show('https://elsewhere.example/ios', 'https://elsewhere.example/android')
  await signIn('ben')
  await openScanner(page)
  await expect(toast(page)).toHaveText('This is not a Vicinora code.', patiently)
  await expect(toast(page)).toBeHidden({ timeout: 10_000 })
})

test('the codes of events and communities open them, and one’s own follows nobody', async ({
  page,
  backend,
  signIn,
  camera,
}) => {
  await signIn('ben')
  const event = 'Throw your first bowl'
  await camera.show(`${backend.address}/Home/eventShare/${idOfEvent(event)}`)
  await openScanner(page)
  await expect(heading(page, event)).toBeVisible(patiently)
  await press(page, 'Back')
  await press(page, 'Back')

  const { id, name } = communities.makers
  await camera.show(`${backend.address}/Home/communityShare/${id}`)
  await openScanner(page)
  await expect(heading(page, name)).toBeVisible(patiently)
  await expect(button(page, 'Join')).toBeVisible()
  await press(page, 'Back')
  await press(page, 'Back')

  await camera.show(ben.user_id)
  await openScanner(page)
  await expect(dialog(page)).toContainText('You can not follow yourself.', patiently)
})

test('the scanner alone leads to one’s own profile after following', async ({ page, backend, signIn, camera }) => {
  await camera.show(`${backend.address}/${profileOf(theo)}`)
  await signIn('ben')
  await openRoute(page, 'QRcodeScanScreen')
  await expect(heading(page, 'Ben Okafor')).toBeVisible(patiently)
  expect(
    backend.db.get('SELECT 1 FROM follow WHERE follower_id = ? AND followed_id = ?', ben.user_id, theo.user_id),
  ).toBeDefined()
})

test('a code that is scanned without a connection counts once there is one', async ({ page, signIn, camera }) => {
  await camera.show('WIFI:T:WPA;S:Corner Café;P:oven;;')
  await signIn('ben')
  await openScanner(page)
  await expect(toast(page)).toHaveText('This is not a Vicinora code.', patiently)
  await tab(page, 'My Code').click()

  await camera.show(theo.user_id)
  await page.context().setOffline(true)
  await tab(page, 'Scan').click()
  await expect(toast(page)).toHaveText('Network error.')
  await expect(tab(page, 'Scan')).toBeVisible()
  await page.context().setOffline(false)
  await expect.poll(() => routeInFront(page), patiently).toMatchObject({ name: 'SellerProductsList' })
})

test('a code that led nowhere counts again when it is shown anew', async ({ page, backend, signIn, camera }) => {
  const event = 'Throw your first bowl'
  await camera.show(`${backend.address}/Home/eventShare/${idOfEvent(event)}`, '', '', '')
  await signIn('ben')
  await page.route(`**${EVENT_APIS.GET_EVENT_DETAILS}`, (route) => route.abort(), { times: lossesToTell() })
  await openScanner(page)
  await expect(toast(page)).toHaveText('Network error.', patiently)
  await expect(heading(page, event)).toBeVisible(patiently)
})

test('the camera runs only while the scanner is in front', async ({ page, signIn, camera }) => {
  await camera.show('nothing')
  await page.addInitScript(() => {
    const { mediaDevices } = navigator
    const open = mediaDevices.getUserMedia.bind(mediaDevices)
    const streams: MediaStream[] = []
    mediaDevices.getUserMedia = async (wanted) => {
      const stream = await open(wanted)
      streams.push(stream)
      return stream
    }
    Object.assign(window, { streams })
  })
  const running = () =>
    page.evaluate(() =>
      (Reflect.get(window, 'streams') as MediaStream[]).map((stream) => stream.getTracks()[0]?.readyState),
    )
  await signIn('ben')
  await openScanner(page)
  await expect.poll(running, patiently).toEqual(['live'])
  await tab(page, 'My Code').click()
  await expect.poll(running).toEqual(['ended'])
  await tab(page, 'Scan').click()
  await expect.poll(running).toEqual(['ended', 'live'])
  await openRoute(page, 'Help')
  await expect.poll(running).toEqual(['ended', 'ended'])
})

for (const [problem, reason] of [
  ['NotAllowedError', 'We need your permission to use your camera.'],
  ['NotFoundError', 'No camera was found.'],
  ['insecure', 'Browsers open the camera on secure addresses only, those with https.'],
] as const) {
  test(`the scanner says why it can’t see: ${problem}`, async ({ page, signIn }) => {
    onlyInBrowsers('such a camera')
    await page.addInitScript((problem) => {
      if (problem === 'insecure') {
        Object.defineProperties(window, { isSecureContext: { value: false } })
        Object.defineProperty(Navigator.prototype, 'mediaDevices', { value: undefined })
      } else navigator.mediaDevices.getUserMedia = () => Promise.reject(new DOMException('', problem))
    }, problem)
    await signIn('ben')
    await openScanner(page)
    await expect(shown(page, reason)).toBeVisible()
    await expectAccessible(page)
  })
}
