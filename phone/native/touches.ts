import { pause } from './pause'
import { viewAt, type View } from './View'

interface Finger {
  view: View
  touch: object
  aside: number
  from: PointerEvent
  hasMoved?: boolean
}

const fingers = new Map<number, Finger>()

const touchAt = (view: View, { pointerId, pageX, pageY, timeStamp, pressure }: PointerEvent, aside = 0) => {
  const { left, top } = view.element.getBoundingClientRect()
  const place = { pageX: pageX + aside, pageY, locationX: pageX - left, locationY: pageY - top }
  // React Native counts fingers from 0, and keeps them in a short list.
  return { identifier: pointerId % 10, target: view.tag, timestamp: timeStamp, force: pressure, ...place }
}

function tell(type: string, view: View, touch: object) {
  const touches = [...fingers.values()].map((finger) => finger.touch)
  view.emit(type, { ...touch, touches, targetTouches: touches, changedTouches: [touch] })
}

/** Taps the middle of an element. */
export async function tap(element: Element) {
  const { left, top, width, height } = element.getBoundingClientRect()
  const place = { bubbles: true, pointerId: 1, clientX: left + width / 2, clientY: top + height / 2 }
  element.dispatchEvent(new PointerEvent('pointerdown', place))
  await pause(20)
  element.dispatchEvent(new PointerEvent('pointerup', place))
}

/** Moves a finger from the left edge to the right, whatever becomes of the element under it. */
export async function moveAcross(element: Element) {
  const finger = (clientX: number) => ({ bubbles: true, pointerId: 1, clientX, clientY: innerHeight / 2 })
  element.dispatchEvent(new PointerEvent('pointerdown', finger(5)))
  for (const x of [100, 200]) {
    await pause(20)
    dispatchEvent(new PointerEvent('pointermove', finger(x)))
  }
  dispatchEvent(new PointerEvent('pointerup', finger(200)))
}

const isField = (element: Element) => !!element.closest('input, textarea, [contenteditable]')

/** Whether the app has claimed the finger, so that nothing may scroll under it. */
let isClaimed = false
export const claimFinger = (isOwn: boolean) => void (isClaimed = isOwn)

/** As far as a finger wavers while it taps. */
const slop = 10

/** Hears of each finger that moves to the right, and may take it. */
let takeAcross = (_touched: Element) => false
export const onMoveAcross = (take: typeof takeAcross) => void (takeAcross = take)

/** A list takes a finger that moves its way, whatever that has touched. */
function isTakenByList({ view: { element }, from }: Finger, { pageX, pageY }: PointerEvent) {
  const isToTheRight = pageX - from.pageX > slop && pageX - from.pageX > Math.abs(pageY - from.pageY)
  if (isToTheRight && !element.closest('.sideways') && takeAcross(element)) return true
  if (isClaimed) return false
  const [across, down] = [Math.abs(pageX - from.pageX) > slop, Math.abs(pageY - from.pageY) > slop]
  return (down && element.closest('.scroller:not(.sideways)')) || (across && element.closest('.scroller.sideways'))
}

/** Whether a finger lies still on something. A phone lets nothing scroll under it. */
export const isHeld = (element: Element) =>
  [...fingers.values()].some(({ view, hasMoved }) => !hasMoved && element.contains(view.element))

/** While a list has only just come to rest, React Native takes a tap for one that stops it. Flows are that quick. */
let rest: Promise<void> | null = null
export function listRests() {
  const mine = pause(20).then(() => void (rest === mine && (rest = null)))
  rest = mine
}
const afterRest = (act: () => void) => (rest ? void rest.then(act) : act())

let taps = 0

/** Sends what fingers and the mouse do to React, by the view on which they came down. */
export function followTouches(screen: HTMLElement) {
  let latest: PointerEvent

  function down(from: PointerEvent, aside = 0) {
    const view = viewAt(from.target)
    if (!view || from.button > 0) return
    const touch = touchAt(view, from, aside)
    fingers.set(from.pointerId, { view, touch, aside, from })
    tell('topTouchStart', view, touch)
  }

  screen.addEventListener('pointerdown', (event) => {
    latest = event
    if (event.pointerType !== 'mouse') afterRest(() => down(event))
  })
  screen.addEventListener('mousedown', (event) => {
    // On a phone, a field keeps the focus until the app takes it away, and none gets it that a tap has only uncovered.
    if (!isField(event.target as Element) || event.target !== latest.target) event.preventDefault()
    if (latest.pointerType !== 'mouse') return
    // Flows press again sooner than people can. Only what the page counts as a double tap hits the same spot twice, and none
    // hits that of `tap`, by which an iPhone goes back.
    if (event.detail < 2) taps++
    const [from, aside] = [latest, (1 + (taps % 2)) * 500]
    afterRest(() => down(from, aside))
  })

  const follow = (type: string) => (event: PointerEvent) => afterRest(() => moved(type, event))
  function moved(type: string, event: PointerEvent) {
    const finger = fingers.get(event.pointerId)
    if (!finger) return
    finger.touch = touchAt(finger.view, event, finger.aside)
    finger.hasMoved = type === 'topTouchMove'
    const isLost = finger.hasMoved && isTakenByList(finger, event)
    if (isLost || !finger.hasMoved) fingers.delete(event.pointerId)
    tell(isLost ? 'topTouchCancel' : type, finger.view, finger.touch)
  }
  addEventListener('pointermove', follow('topTouchMove'))
  addEventListener('pointerup', follow('topTouchEnd'))
  // The page scrolls, and takes the finger for itself.
  addEventListener('pointercancel', follow('topTouchCancel'))
  screen.addEventListener('touchmove', (event) => isClaimed && event.cancelable && event.preventDefault(), {
    passive: false,
  })

  // What keys do to a button or slider, the screen reader of a phone does by a double tap or a swipe.
  screen.addEventListener('keydown', (event) => {
    const element = event.target as Element
    if (isField(element)) return
    if (/^(Enter| )$/.test(event.key)) {
      event.preventDefault()
      void tap(element)
    }
    const actionName = { ArrowRight: 'increment', ArrowLeft: 'decrement' }[event.key]
    if (element.role === 'slider' && actionName) viewAt(element)!.emit('topAccessibilityAction', { actionName })
  })
}
