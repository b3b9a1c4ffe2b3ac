import { Platform } from 'react-native'

/**
 * iPhones open and close one window at a time. One that opens beside another never appears, and one that closes before
 * what lies on it stays behind, unseen, and takes every touch. So all windows take turns here, the phone's own included.
 */
export interface AppWindow {
  /** The window that it opens from. The lowest ones open from the app itself. */
  over?: AppWindow
  isWanted?: boolean
  /** None until it has its turn. */
  state?: 'opening' | 'open' | 'closing'
}

/** Other phones and browsers take windows as they come. */
export const takesTurns = Platform.OS === 'ios'

/** No iPhone takes longer to open or to close a window, in milliseconds. */
export const longestTurn = 700

/** All that are open or wait, in the order in which they came. */
const windows = new Set<AppWindow>()
const watchers = new Set<() => void>()

export function watchWindows(watcher: () => void) {
  watchers.add(watcher)
  return () => void watchers.delete(watcher)
}

/** What lies on a window, or on the app itself. */
const above = (below?: AppWindow) => [...windows].find(({ over, state }) => state && over === below)

/** A window that closes takes along what lies on it. */
const isWanted = (window: AppWindow): boolean => !!window.isWanted && (!window.over || isWanted(window.over))

function giveTurns() {
  for (const window of windows) {
    const { over, state } = window
    if (!state && isWanted(window) && !above(over) && (!over || over.state === 'open')) window.state = 'opening'
    if (state === 'open' && !isWanted(window) && !above(window)) window.state = 'closing'
  }
  watchers.forEach((watcher) => watcher())
}

export function openWindow(window: AppWindow) {
  window.isWanted = true
  windows.add(window)
  giveTurns()
}

export function closeWindow(window: AppWindow) {
  window.isWanted = false
  if (window.state) giveTurns()
  else windowGone(window)
}

/** To be called when the phone has shown it. */
export function windowShown(window: AppWindow) {
  if (window.state !== 'opening') return
  window.state = 'open'
  giveTurns()
}

/** To be called when the phone has closed it, or hasn't shown it in time: it then lets others go first. */
export function windowGone(window: AppWindow) {
  if (!windows.delete(window)) return
  window.state = undefined
  // The phone must hear that it is closed before it opens again.
  if (window.isWanted) setTimeout(() => window.isWanted && openWindow(window))
  giveTurns()
}

/** The last of the phone's own windows, and since when it is open. It is wanted until it has answered. */
let own: AppWindow = {}
let ownSince = 0

const isMoving = () => [...windows].some(({ state }) => state === 'opening' || state === 'closing')

/** Calls `then` at once or, if `isBusy`, as soon as that has changed. */
function once(isBusy: () => boolean, then: () => void) {
  if (!isBusy()) return then()
  const stop = watchWindows(() => {
    if (isBusy()) return
    stop()
    then()
  })
}

/**
 * Opens one of the phone's own windows on top of all others, and gives its answer: none if one is open already, as after a
 * double tap. Most answer before they have gone. Those that don't `answersLast`.
 */
export async function phoneWindow<Answer>(open: () => Promise<Answer>, { answersLast = false } = {}) {
  if (!takesTurns) return open()
  if (own.isWanted) return undefined
  const me: AppWindow = (own = { isWanted: true })
  ownSince = Infinity
  await new Promise<void>((resolve) => once(isMoving, resolve))
  ownSince = Date.now()
  for (let next = above(); next; next = above(next)) me.over = next
  me.state = 'open'
  windows.add(me)
  try {
    return await open()
  } finally {
    closeWindow(me)
    setTimeout(() => windowGone(me), answersLast ? 0 : longestTurn)
  }
}

/** To be called for each touch: none gets through one of the phone's own windows, some of which never answer. */
export function appTouched() {
  if (!own.isWanted || Date.now() < ownSince + 1000) return
  closeWindow(own)
  windowGone(own)
}

/** A screen has to stay for as long as one of the phone's own windows lies on one of the screen's. */
export const afterPhoneWindow = (then: () => void) => once(() => windows.has(own) && !!own.over, then)
