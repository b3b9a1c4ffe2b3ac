import { tell } from './bridge'
import { system } from './system'
import { View, viewAt } from './View'
import { Screen, Stack } from './views/screens'
import { openWindow } from './views/windows'

/** What lies before the app, as the flows know it from browsers. */
export const leaveApp = () => location.assign('/nothing.txt')

const touch = (element: Element) => {
  for (const type of ['pointerdown', 'pointerup'])
    element.dispatchEvent(new PointerEvent(type, { bubbles: true, pointerId: 1, clientX: 5, clientY: 5 }))
}

const wayOut = /^(Close|Back|Cancel|No)\b/i

/** An iPhone has no Back over a window. People take its way out, or tap beside it. */
function leaveWindow(window: Element) {
  const way = Array.from(window.querySelectorAll('[role=button]')).find((one) =>
    wayOut.test(one.ariaLabel ?? one.textContent ?? ''),
  )
  touch(way ?? document.elementFromPoint(innerWidth / 2, 5)!)
}

const below = (view: View): View[] => [view, ...view.children.flatMap(below)]

/** The swipe from the edge, for which only a stack of screens listens. */
function swipe() {
  const stacks = below(viewAt(document.getElementById('root')!.firstChild)!).filter((view) => view instanceof Stack)
  const screens = stacks.map(({ children }) => children.filter((child) => child instanceof Screen))
  const top = screens.findLast((all) => all.length > 1 && all.at(-1)!.isShown)?.at(-1)
  if (!top || top.props.gestureEnabled === false) return 'a Back that no iPhone has'
  top.emit(top.props.preventNativeDismiss ? 'topNativeDismissCancelled' : 'topDismissed', { dismissCount: 1 })
}

/** Android's key, or what comes closest on an iPhone. Says so where people have no such way there. */
export function pressBack(): string | void {
  const window = openWindow()
  if (system === 'ios') return window ? leaveWindow(window) : swipe()
  if (window) viewAt(window)!.emit('topRequestClose')
  else tell('hardwareBackPress')
}
