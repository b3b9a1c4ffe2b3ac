/** One of the values that a control offers. */
export interface Choice<Value> {
  label: string
  value: Value
}

/** The props of tabs and radio groups. */
export interface ChoiceProps<Value extends string> {
  items: readonly Choice<Value>[]
  value: Value
  onChange: (value: Value) => void
}
