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

export function guardLastTap() {
  patch.hidden = !isPlaced
  clearTimeout(timer)
  timer = setTimeout(() => (patch.hidden = true), time)
}

function follow({ target, clientX, clientY }: PointerEvent) {
  if (target === patch) return
  isPlaced = true
  patch.hidden = true
  patch.style.left = `${clientX - reach}px`
  patch.style.top = `${clientY - reach}px`
}

export function TapGuard({ children }: { children: ReactNode }) {
  useEffect(() => {
    document.body.append(patch)
    window.addEventListener('pointerdown', follow, true)
    return () => {
      patch.remove()
      window.removeEventListener('pointerdown', follow, true)
    }
  }, [])
  return children
}
