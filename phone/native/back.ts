import { tell } from './bridge'
import { pause } from './pause'
import { isIos } from './system'
import { moveAcross, onMoveAcross, tap } from './touches'
import { View, viewAt } from './View'
import { closeKeyboard } from './views/fields'
import { Screen, Stack } from './views/screens'
import { openWindow } from './views/windows'

/** What lies before the app, as the flows know it from browsers. */
export const leaveApp = () => location.assign('/nothing.txt')

const missing = 'a Back that no iPhone has'
const wayOut = /^(Close|Back|Cancel|No)\b/i

/** Whether a finger finds it. Nothing is found in a window that closes, nor below the cover of an app that is busy. */
function isInReach(element: Element) {
  const { left, top, width, height } = element.getBoundingClientRect()
  return element.contains(document.elementFromPoint(left + width / 2, top + height / 2))
}

/** The way out of a window, or the place beside it. */
function exitOf(window: Element) {
  const ways = Array.from(window.querySelectorAll('[role=button]'))
  const way = ways.find((one) => wayOut.test(one.ariaLabel ?? one.textContent ?? '') && isInReach(one))
  const corners = [5, innerWidth - 5].map((x) => document.elementFromPoint(x, 5)!)
  const beside = corners.find((one) => !one.closest('[role=button]') && viewAt(one)?.hears('onResponderRelease'))
  return way ?? beside
}

/** An iPhone has no Back over a window. People take its way out, or tap beside it. */
async function backOnIphone() {
  for (let waits = 0; waits < 20; waits++) {
    const window = openWindow()
    if (!window) return swipe()
    const exit = exitOf(window)
    if (exit) return tap(exit)
    await pause(50)
  }
  return missing
}

const below = (view: View): View[] => [view, ...view.children.flatMap(below)]

/** The screen that a swipe would close, if any of the stacks hears it. */
function swipedScreen() {
  const stacks = below(viewAt(document.getElementById('root')!.lastChild)!).filter((view) => view instanceof Stack)
  const screens = stacks.map(({ children }) => children.filter((child) => child instanceof Screen))
  const isSeen = ({ element }: View) => getComputedStyle(element).visibility === 'visible'
  const top = screens.findLast((all) => all.length > 1 && isSeen(all.at(-1)!))?.at(-1)
  const isUnder = (touched: Element) => stacks.some(({ element }) => element.contains(touched))
  return { isUnder, top: top?.props.gestureEnabled === false ? undefined : top }
}

const close = (screen: View) =>
  screen.emit(screen.props.preventNativeDismiss ? 'topNativeDismissCancelled' : 'topDismissed', { dismissCount: 1 })

/** The swipe from the edge. A stack of screens listens for it, unless something lies above. */
function swipe() {
  const touched = document.elementFromPoint(5, innerHeight / 2)!
  const { isUnder, top } = swipedScreen()
  if (!isUnder(touched)) return moveAcross(touched)
  if (!top) return missing
  close(top)
}

/** From iOS 26 on, a swipe begins anywhere, if the screen doesn't say otherwise. */
onMoveAcross((touched) => {
  if (!isIos) return false
  const { isUnder, top } = swipedScreen()
  if (!top || !isUnder(touched) || top.props.fullScreenSwipeEnabled === 'false') return false
  close(top)
  return true
})

/** Back for whoever listens to an iPhone. */
export function drawZ() {
  const listener = below(viewAt(openWindow()!)!).find(({ props }) => props.onAccessibilityEscape)
  listener?.emit('topAccessibilityEscape')
}

/** Android's key, or what comes closest on an iPhone. Says so where people have no such way there. */
export async function pressBack() {
  if (isIos) return backOnIphone()
  // Whoever writes presses it twice.
  if (closeKeyboard()) await pause(0)
  const window = openWindow()
  if (window) viewAt(window)!.emit('topRequestClose')
  else tell('hardwareBackPress')
}
