import { useEffect, type ReactNode } from 'react'
import { doubleTap } from './doubleTap'

const { time, reach } = doubleTap

/** An invisible patch above everything, modals included. Unlike a swallowed event, flows can see it and wait until it is gone. */
const patch = document.createElement('div')
patch.hidden = true
patch.style.cssText = `position: fixed; z-index: 2147483647; width: ${2 * reach}px; height: ${2 * reach}px`
// The focus stays where the first tap has put it.
patch.onmousedown = (event) => event.preventDefault()

let timer: ReturnType<typeof setTimeout> | undefined
let isPlaced = false
/** What the mouse went down on. */
let pressed: Element | null = null

export function guardLastTap() {
  patch.hidden = !isPlaced
  clearTimeout(timer)
  timer = setTimeout(() => (patch.hidden = true), time)
}

const buttonAt = (target: EventTarget | null) => (target as Element).closest('button')
const nameOf = (button: Element) => button.getAttribute('aria-label') ?? button.textContent

function follow({ target, clientX, clientY }: PointerEvent) {
  pressed = buttonAt(target)
  if (target === patch) return
  isPlaced = true
  patch.hidden = true
  patch.style.left = `${clientX - reach}px`
  patch.style.top = `${clientY - reach}px`
}

/**
 * A button may be drawn anew while it is pressed, as the arrow of a screen whose code arrives. A finger then presses the new
 * one. For a mouse, browsers drop the click.
 */
function finishPress({ target, pointerType, button: side }: PointerEvent) {
  if (pointerType !== 'mouse' || side !== 0 || !pressed || pressed.isConnected) return
  const button = buttonAt(target)
  if (button && nameOf(button) === nameOf(pressed)) button.click()
}

export function TapGuard({ children }: { children: ReactNode }) {
  useEffect(() => {
    // Beside the body, which is a phone within a wide window.
    document.documentElement.append(patch)
    window.addEventListener('pointerdown', follow, true)
    window.addEventListener('pointerup', finishPress, true)
    return () => {
      patch.remove()
      window.removeEventListener('pointerdown', follow, true)
      window.removeEventListener('pointerup', finishPress, true)
    }
  }, [])
  return children
}
