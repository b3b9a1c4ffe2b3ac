/** One of the values that a control offers. */
export interface Choice<Value> {
  label: string
  value: Value
}

/** Texts that are shown as they are kept. */
export const plainChoices = (texts: readonly string[]): Choice<string>[] =>
  texts.map((text) => ({ label: text, value: text }))

/** The props of tabs and radio groups. */
export interface ChoiceProps<Value extends string> {
  items: readonly Choice<Value>[]
  value: Value
  onChange: (value: Value) => void
}
