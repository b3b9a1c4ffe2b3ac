import type { ViewInstance } from 'react-native'
import { fieldRoom } from './offsetToShow'
import type { Control } from './useReveal'

/** Returns what brings a field into view and gives its control the focus. */
export const useReveal = () => (field: ViewInstance, control: Control) =>
  reveal(field as unknown as HTMLElement, control as HTMLElement)

function reveal(field: HTMLElement, control: HTMLElement) {
  if (control === field) field.tabIndex = -1
  control.focus({ preventScroll: true })
  field.style.scrollMargin = `${fieldRoom.above}px 0 ${fieldRoom.below}px`
  // At once: a smooth scroll stops on its way when the page's height changes, as with an opening keyboard.
  field.scrollIntoView({ block: 'nearest' })
}
