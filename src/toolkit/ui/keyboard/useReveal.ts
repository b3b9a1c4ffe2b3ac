import { use } from 'react'
import { AccessibilityInfo, Keyboard, type TextInputInstance, type ViewInstance } from 'react-native'
import { callKeyboard } from './callKeyboard'
import { ScrollToField } from './ScrollToField'

/** The element of a field that takes the focus. */
export type Control = ViewInstance | TextInputInstance | HTMLElement

/** Returns what brings a field into view and gives its control the focus. */
export function useReveal() {
  const scrollToField = use(ScrollToField)

  return (field: ViewInstance, control: Control) => {
    scrollToField(field)
    // The keyboard reads a text field's place when it gets the focus, so the page has to have moved.
    requestAnimationFrame(() => {
      if ('isFocused' in control) callKeyboard(control)
      else Keyboard.dismiss()
      AccessibilityInfo.sendAccessibilityEvent(control as ViewInstance, 'focus')
    })
  }
}
