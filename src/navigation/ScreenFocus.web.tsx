import { useEffect, useRef, type CSSProperties } from 'react'
import { isAtDesk } from '@/platform/atDesk'
import type { ScreenFocusProps } from './ScreenFocus'

/** A new screen starts at its heading. One that is shown again continues where it was left. */
export function ScreenFocus({ isShown, children }: ScreenFocusProps) {
  const frame = useRef<HTMLDivElement>(null)
  const left = useRef<HTMLElement>(null)

  useEffect(() => {
    const screen = frame.current
    if (!isShown || !screen) return
    if (!screen.contains(document.activeElement)) takeFocus(screen, left.current)

    // The focus is dropped when the screen's content replaces its stand-in, or an overlay can't give it back.
    const observer = new MutationObserver(() => {
      if (document.activeElement === document.body || document.activeElement === screen) takeFocus(screen, left.current)
    })
    for (const parent of [screen, document.body]) observer.observe(parent, { childList: true })

    // It is also dropped by a button that is disabled while it works.
    const buttons = new MutationObserver(() => {
      if (document.activeElement === document.body && left.current?.matches('button')) focus(left.current)
    })
    buttons.observe(screen, { subtree: true, attributeFilter: ['disabled'] })

    const remember = ({ target }: FocusEvent) =>
      void (left.current = target === screen ? null : (target as HTMLElement))
    screen.addEventListener('focusin', remember)
    return () => {
      observer.disconnect()
      buttons.disconnect()
      screen.removeEventListener('focusin', remember)
    }
  }, [isShown])

  return (
    <div ref={frame} data-screen tabIndex={-1} style={fill}>
      {children}
    </div>
  )
}

function takeFocus(screen: HTMLElement, left: HTMLElement | null) {
  if (document.querySelector('[aria-modal]')) return
  // On a touch screen, a field would bring up the keyboard unasked.
  const raisesKeyboard = left?.matches('input, textarea') && !isAtDesk()
  if (left && !raisesKeyboard && focus(left)) return

  const heading = screen.querySelector<HTMLElement>('[role=heading]')
  if (heading) {
    heading.tabIndex = -1
    heading.style.outline = 'none'
  }
  if (!heading || !focus(heading)) focus(screen)
}

const scrollKeys = new Set([' ', 'PageDown', 'PageUp', 'ArrowDown', 'ArrowUp', 'Home', 'End'])

/** Browsers scroll what the focus stands in. From a heading, the tabs or an empty spot, these keys take it there first. */
window.addEventListener('keydown', ({ key, defaultPrevented }) => {
  const from = document.activeElement as HTMLElement
  if (defaultPrevented || !scrollKeys.has(key) || from.matches('input, textarea, [contenteditable]')) return
  const pressesButton = key === ' ' && from.tabIndex >= 0
  const scroller = !pressesButton && !scrollerAround(from) && scrollerInFront()
  if (!scroller) return
  if (scroller.tabIndex < 0) scroller.tabIndex = -1
  scroller.style.outline = 'none'
  focus(scroller)
})

/** They also scroll only what the mouse is over, which leaves out the room beside the phone, the header and the tabs. */
window.addEventListener(
  'wheel',
  ({ target, deltaY, ctrlKey: zooms }) => {
    if (!zooms && !scrollerAround(target as Element)) scrollerInFront()?.scrollBy(0, deltaY)
  },
  { passive: true },
)

/** What lies in the middle, also below the header of its screen, but never behind a dialog. */
function scrollerInFront() {
  const { left, top, width, height } = document.body.getBoundingClientRect()
  const all = document.elementsFromPoint(left + width / 2, top + height / 2)
  const front = all[0]?.closest('[data-screen], [aria-modal]')
  return all.map(scrollerAround).find((one) => front?.contains(one))
}

function scrollerAround(element: Element | null): HTMLElement | null {
  for (let one = element as HTMLElement | null; one; one = one.parentElement)
    if (one.scrollHeight > one.clientHeight && canScroll(one)) return one
  return null
}

/** Firefox says of a text field that its overflow is visible. */
const canScroll = (one: HTMLElement) => one.matches('textarea') || /auto|scroll/.test(getComputedStyle(one).overflowY)

function focus(element: HTMLElement) {
  element.focus({ preventScroll: true })
  return document.activeElement === element
}

const fill: CSSProperties = { display: 'flex', flexDirection: 'column', flex: 1, minHeight: 0, outline: 'none' }
