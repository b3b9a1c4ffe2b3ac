/**
 * One way through the app in Safari's engine, by the protocol of its drivers. Unlike Playwright's, their Back is the browser's
 * own: it skips what a page has added to the history before anybody touched it.
 */
import { spawn } from 'node:child_process'
import { emailOf, people } from '../server/features/accounts/demoPeople'
import { findBrowser } from '../scripts/browsers.mjs'
import { freePort } from '../scripts/prepare.mjs'
import { expect, test as base } from './harness'

type Ask = (path: string, body?: object, method?: string) => Promise<string | object>

const test = base.extend<{ ask: Ask }>({
  /** Sends a command to a window of its own. */
  ask: async ({}, use) => {
    const port = await freePort(4700)
    const driver = [findBrowser('WebKit')!, `--port=${port}`]
    const [program = '', ...args] = process.platform === 'linux' ? ['xvfb-run', '-a', ...driver] : driver
    const { pid } = spawn(program, args, { detached: true, stdio: 'ignore' })

    const send = async (path: string, body?: object, method = 'POST') => {
      const answer = await fetch(`http://127.0.0.1:${port}${path}`, { method, body: body && JSON.stringify(body) })
      const { value } = await answer.json()
      if (!answer.ok) throw new Error(`${path} ${JSON.stringify(body)}: ${value.error} ${value.message}`)
      return value
    }
    await expect(() => send('/status', undefined, 'GET')).toPass()
    const session = `/session/${(await send('/session', { capabilities: {} })).sessionId}`
    await send(`${session}/timeouts`, { implicit: 10_000 })
    await send(`${session}/window/rect`, { width: 390, height: 844 })
    await use((path, ...rest) => send(session + path, ...rest))
    await send(session, undefined, 'DELETE')
    process.kill(-pid!)
  },
})

test('Back leaves an untouched page, and takes along nothing that somebody writes', async ({ ask, backend }) => {
  const go = (path: string) => ask('/url', { url: backend.address + path })
  const back = () => ask('/back', {})
  const hasLeft = () => expect.poll(() => ask('/url', undefined, 'GET')).toBe(`${backend.address}/nothing.txt`)
  /** The last one lies on the screen in front. */
  const find = async (name: string) => {
    const value = `(//*[@aria-label="${name}" or text()="${name}"])[last()]`
    return `/element/${Object.values(await ask('/element', { using: 'xpath', value }))[0]}`
  }
  /** What a screen or a dialog still covers can't be pressed yet. */
  const press = (name: string) => expect(async () => ask(`${await find(name)}/click`, {})).toPass()
  const type = async (name: string, text: string) => ask(`${await find(name)}/value`, { text })

  await go('/nothing.txt')
  await go('/')
  await find('Zipcode')
  await back()
  await hasLeft()

  await go('/')
  await type('Zipcode', '07040')
  await press('Save Location')
  await press('Spot and Share !')
  await press('Login')
  await type('Email address', emailOf('amara'))
  await type('Password', people.amara.password!)
  await type('By logging in, you agree to our Terms & Conditions and Privacy Policy', ' ')
  await press('Log In')
  await type('Title', 'Hello from Safari')
  await back()
  await press('NO')
  await press('Post')
  await press('Skip')
  await press('Home')
  await back()
  await hasLeft()
})
