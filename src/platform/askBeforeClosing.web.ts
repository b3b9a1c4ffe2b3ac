import { pageStorage } from './pageStorage'

const asking = new Set<symbol>()

/** Each tab leaves one while it asks. Locks would end with a tab that crashes, but browsers have them over https only. */
const kind = 'asks before closing '
const mark = kind + Math.random()

const marks = () => Object.keys(pageStorage ?? {}).filter((key) => key.startsWith(kind))

function updateMark() {
  try {
    if (asking.size) pageStorage?.setItem(mark, '')
    else pageStorage?.removeItem(mark)
  } catch {
    // It is full, and other tabs don't hear of this one.
  }
}

globalThis.addEventListener?.('beforeunload', (event) => {
  if (asking.size) event.preventDefault()
})
// The browser may keep the page, and Back lead to it again. Until then, it holds up nobody.
globalThis.addEventListener?.('pagehide', () => pageStorage?.removeItem(mark))
globalThis.addEventListener?.('pageshow', updateMark)

/** Lets the browser ask before it closes or reloads the page, until the function returned is called. */
export function askBeforeClosing() {
  const reason = Symbol()
  asking.add(reason)
  updateMark()
  return () => {
    asking.delete(reason)
    updateMark()
  }
}

/** Whether this tab or another one would ask now. */
export const wouldAnyTabAsk = () => marks().length > 0

/** Once all tabs begin anew, there is nothing left to ask about, nor in one that has crashed. */
export const forgetReasonsToAsk = () => marks().forEach((key) => pageStorage?.removeItem(key))
