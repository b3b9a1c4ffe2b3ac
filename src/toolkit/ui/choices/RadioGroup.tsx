import { Field, type FieldNotes } from '../fields/Field'
import { Row } from '../layout/Box'
import { Icon } from '../text/Icon'
import { Text } from '../text/Text'
import type { ChoiceProps } from './choice'
import { Toggle } from './Toggle'

interface Props<Value extends string> extends ChoiceProps<Value>, FieldNotes {
  /** What is being chosen, for screen readers. */
  label: string
}

/** One choice among a few, side by side as far as they fit. */
export const RadioGroup = <Value extends string>({ label, items, value, onChange, error, help }: Props<Value>) => (
  <Field error={error} help={help}>
    {(control) => (
      <Row wrap role="radiogroup" aria-label={label} style={{ columnGap: 24 }}>
        {items.map((item, index) => {
          const isChosen = item.value === value
          return (
            <Toggle
              key={item.value}
              {...(index === 0 && control)}
              role="radio"
              label={item.label}
              value={isChosen}
              onChange={() => onChange(item.value)}
            >
              <Icon
                name={isChosen ? 'circle-dot' : 'circle'}
                filled={isChosen}
                size={22}
                color={error ? 'error' : isChosen ? 'action' : 'border'}
              />
              <Text style={{ flexShrink: 1 }}>{item.label}</Text>
            </Toggle>
          )
        })}
      </Row>
    )}
  </Field>
)
