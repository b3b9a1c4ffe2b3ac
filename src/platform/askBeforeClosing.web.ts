const asking = new Set<symbol>()

globalThis.addEventListener?.('beforeunload', (event) => {
  if (asking.size) event.preventDefault()
})

/** Browsers have none without https, and nor have tests. */
const locks = (globalThis.navigator as Partial<Navigator> | undefined)?.locks

/** Each tab holds it once for each reason to ask, and the browser lets go of it with the tab. */
const lock = 'asks before closing'

/** Lets the browser ask before it closes or reloads the page, until the function returned is called. */
export function askBeforeClosing() {
  const reason = Symbol()
  asking.add(reason)
  let letGo = () => {}
  const held = new Promise<void>((resolve) => (letGo = resolve))
  locks?.request(lock, { mode: 'shared' }, () => held).catch(() => {})
  return () => {
    asking.delete(reason)
    letGo()
  }
}

/** Whether this tab or another one would ask now. Without https, browsers don't tell, and then one might. */
export async function wouldAnyTabAsk() {
  if (!locks) return true
  // Tabs that can store nothing are strangers to each other.
  const { held = [] } = await locks.query().catch(() => ({ held: [] }))
  return held.some(({ name }) => name === lock)
}
