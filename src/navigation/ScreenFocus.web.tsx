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
    const scroll = (event: KeyboardEvent) => enterScroller(event, screen)
    window.addEventListener('keydown', scroll)
    return () => {
      observer.disconnect()
      buttons.disconnect()
      screen.removeEventListener('focusin', remember)
      window.removeEventListener('keydown', scroll)
    }
  }, [isShown])

  return (
    <div ref={frame} tabIndex={-1} style={fill}>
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
function enterScroller({ key, defaultPrevented }: KeyboardEvent, screen: HTMLElement) {
  const from = document.activeElement as HTMLElement
  if (defaultPrevented || !scrollKeys.has(key) || from.matches('input, textarea, [contenteditable]')) return
  const pressesButton = key === ' ' && from.tabIndex >= 0
  if (pressesButton) return

  const scrollers = [...(from.closest('[aria-modal]') ?? screen).querySelectorAll<HTMLElement>('*')].filter(
    (one) => one.scrollHeight > one.clientHeight && /auto|scroll/.test(getComputedStyle(one).overflowY),
  )
  const largest = scrollers.sort((one, other) => other.clientHeight - one.clientHeight)[0]
  if (!largest || scrollers.some((one) => one.contains(from))) return
  if (largest.tabIndex < 0) largest.tabIndex = -1
  largest.style.outline = 'none'
  focus(largest)
}

function focus(element: HTMLElement) {
  element.focus({ preventScroll: true })
  return document.activeElement === element
}

const fill: CSSProperties = { display: 'flex', flexDirection: 'column', flex: 1, minHeight: 0, outline: 'none' }
