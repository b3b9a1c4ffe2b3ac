import type { View } from 'react-native'
import { useReducedMotion } from '../motion/useReducedMotion'
import { fieldRoom } from './offsetToShow'
import type { Control } from './useReveal'

/** Returns what brings a field into view and gives its control the focus. */
export function useReveal() {
  const behavior = useReducedMotion() ? 'instant' : 'smooth'
  return (field: View, control: Control) => reveal(field as unknown as HTMLElement, control as HTMLElement, behavior)
}

function reveal(field: HTMLElement, control: HTMLElement, behavior: ScrollBehavior) {
  if (control === field) field.tabIndex = -1
  control.focus({ preventScroll: true })
  field.style.scrollMargin = `${fieldRoom.above}px 0 ${fieldRoom.below}px`
  field.scrollIntoView({ block: 'nearest', behavior })
}
