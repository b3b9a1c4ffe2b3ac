import { View, type ViewStyle } from 'react-native'
import { Field, type FieldNotes } from '../fields/Field'
import { Icon } from '../text/Icon'
import { Text } from '../text/Text'
import type { Choice, ChoiceProps } from './choice'
import { Toggle } from './Toggle'

interface Props<Value extends string> extends ChoiceProps<Value>, FieldNotes {
  /** What is being chosen, for screen readers. */
  label: string
  /** A `note`, such as a price, stands at the right end of a stacked choice. */
  items: readonly (Choice<Value> & { note?: string })[]
  /** One below the other. */
  stacked?: boolean
}

const sideBySide: ViewStyle = { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 24 }

/** One choice among a few, side by side as far as they fit. */
export const RadioGroup = <Value extends string>({
  label,
  items,
  value,
  onChange,
  stacked,
  error,
  help,
}: Props<Value>) => (
  <Field error={error} help={help}>
    {(control) => (
      <View role="radiogroup" aria-label={label} style={!stacked && sideBySide}>
        {items.map((item, index) => {
          const isChosen = item.value === value
          return (
            <Toggle
              key={item.value}
              {...(index === 0 && control)}
              role="radio"
              label={item.note ? `${item.label}, ${item.note}` : item.label}
              value={isChosen}
              onChange={() => onChange(item.value)}
            >
              <Icon
                name={isChosen ? 'circle-dot' : 'circle'}
                filled={isChosen}
                size={22}
                color={error ? 'error' : isChosen ? 'action' : 'border'}
              />
              {/* A label that grew would make its choice as wide as the page, on phones. */}
              <Text style={{ flexShrink: 1 }}>{item.label}</Text>
              {item.note && (
                <Text variant="title" style={{ marginLeft: 'auto' }}>
                  {item.note}
                </Text>
              )}
            </Toggle>
          )
        })}
      </View>
    )}
  </Field>
)
