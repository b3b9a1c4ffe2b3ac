import type { TextInputProps } from 'react-native'

const countDigits = (text: string) => text.replace(/\D/g, '').length

/** Where the caret belongs once `shown` stands in place of a typed text, of which `rest` came after the caret. */
export function caretIn(shown: string, rest: string, goesBack = false) {
  let caret = Math.max(0, shown.length - rest.length)
  // Whoever deletes backwards goes past a hyphen that comes back.
  if ((shown.endsWith(rest) && !goesBack) || /[^\d\s/-]/.test(shown)) return caret
  // The digits of a phone or card number have been grouped anew.
  caret = 0
  while (countDigits(shown.slice(caret)) > countDigits(rest)) caret++
  return caret
}

/** A browser moves the caret to the end of a text that the app has changed, as a filter does while somebody types in its middle. */
export const keepCaret: TextInputProps['onChange'] = ({ target, nativeEvent }) => {
  const input = target as unknown as HTMLInputElement
  const { value, selectionEnd } = input
  // A field for an e-mail address tells no caret. Of fields that are filled in together, Safari would focus the last one.
  if (selectionEnd === null || input !== document.activeElement) return
  // Once the event is over, the changed text is there.
  queueMicrotask(() => {
    if (input.value === value) return
    const goesBack = (nativeEvent as unknown as InputEvent).inputType === 'deleteContentBackward'
    const caret = caretIn(input.value, value.slice(selectionEnd), goesBack)
    input.setSelectionRange(caret, caret)
  })
}
