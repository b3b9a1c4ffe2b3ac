import { beforeEach, expect, test, vi } from 'vitest'

/** Google's script, as far as it is used here. */
const buttons: { click_listener: () => void }[] = []
let answer: (token: { credential: string }) => void
const id = {
  initialize: ({ callback }: { callback: typeof answer }) => void (answer = callback),
  renderButton: (_: unknown, options: (typeof buttons)[number]) => void buttons.push(options),
}

let isReached = true
const append = (script: { onload: () => void; onerror: () => void }) => {
  if (!isReached) return script.onerror()
  vi.stubGlobal('google', { accounts: { id } })
  script.onload()
}

beforeEach(() => {
  vi.stubEnv('EXPO_PUBLIC_GOOGLE_CLIENT_ID', 'our id')
  vi.stubGlobal('window', globalThis)
  vi.stubGlobal('document', { createElement: () => ({}), head: { append } })
})

test('browsers draw Google’s own button on each screen, once its script has been reached', async () => {
  const { google } = await import('./socialSignIn.web')
  const box = { clientWidth: 343 } as HTMLElement
  const [hub, form] = [vi.fn(), vi.fn()]
  isReached = false
  await expect(google.drawButton?.(box, hub)).rejects.toThrow('did not load')
  isReached = true
  await google.drawButton?.(box, hub)
  await google.drawButton?.(box, form)

  buttons[0]?.click_listener()
  const credential = `.${btoa(JSON.stringify({ email: 'nora@mail.example', given_name: 'Nora' }))}.`
  answer({ credential })
  expect(hub).toHaveBeenCalledWith({ identityToken: credential, email: 'nora@mail.example', names: ['Nora'] })
  expect(form).not.toHaveBeenCalled()
})
