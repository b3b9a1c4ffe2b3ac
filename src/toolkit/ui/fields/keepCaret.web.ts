import type { TextInputProps } from 'react-native'

/** A browser moves the caret to the end of a text that the app has changed, as a filter does while somebody types in its middle. */
export const keepCaret: TextInputProps['onChange'] = ({ target }) => {
  const input = target as unknown as HTMLInputElement
  const { value, selectionEnd } = input
  // A field for an e-mail address tells no caret.
  if (selectionEnd === null) return
  // Once the event is over, the changed text is there.
  queueMicrotask(() => {
    const caret = input.value.length - (value.length - selectionEnd)
    if (input.value !== value) input.setSelectionRange(caret, caret)
  })
}
