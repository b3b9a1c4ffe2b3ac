import { viewAt, type View } from './View'

interface Finger {
  view: View
  touch: object
}

const fingers = new Map<number, Finger>()

const touchAt = (view: View, { pointerId, pageX, pageY, timeStamp, pressure }: PointerEvent) => {
  const { left, top } = view.element.getBoundingClientRect()
  const place = { pageX, pageY, locationX: pageX - left, locationY: pageY - top }
  // React Native counts fingers from 0, and keeps them in a short list.
  return { identifier: pointerId % 10, target: view.tag, timestamp: timeStamp, force: pressure, ...place }
}

function tell(type: string, view: View, touch: object) {
  const touches = [...fingers.values()].map((finger) => finger.touch)
  view.emit(type, { ...touch, touches, targetTouches: touches, changedTouches: [touch] })
}

/** Sends what fingers and the mouse do to React, by the view on which they came down. */
export function followTouches(screen: HTMLElement) {
  screen.addEventListener('pointerdown', (event) => {
    const view = viewAt(event.target)
    if (!view || event.button > 0) return
    const touch = touchAt(view, event)
    fingers.set(event.pointerId, { view, touch })
    tell('topTouchStart', view, touch)
  })
  const follow = (type: string) => (event: PointerEvent) => {
    const finger = fingers.get(event.pointerId)
    if (!finger) return
    finger.touch = touchAt(finger.view, event)
    if (type !== 'topTouchMove') fingers.delete(event.pointerId)
    tell(type, finger.view, finger.touch)
  }
  addEventListener('pointermove', follow('topTouchMove'))
  addEventListener('pointerup', follow('topTouchEnd'))
  // The page scrolls, and takes the finger for itself.
  addEventListener('pointercancel', follow('topTouchCancel'))
  // On a phone, a field keeps the focus until the app takes it away.
  screen.addEventListener('mousedown', (event) => {
    if (!(event.target as Element).closest('input, textarea, [contenteditable]')) event.preventDefault()
  })
}
