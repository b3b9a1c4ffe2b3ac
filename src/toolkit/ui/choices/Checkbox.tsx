import type { ReactNode } from 'react'
import { Field, type FieldNotes } from '../fields/Field'
import { Row } from '../layout/Box'
import { Icon } from '../text/Icon'
import { Text } from '../text/Text'
import { Toggle, type ToggleProps } from './Toggle'

interface Props extends ToggleProps, FieldNotes {
  /** Stands beside the box in place of the label, without toggling it: for a text with links. */
  children?: ReactNode
}

/** Makes the box alone as wide to the finger as it is high. */
const besideBox = { left: 11, right: 11 }

export const Checkbox = ({ children, error, help, ...toggle }: Props) => (
  <Field error={error} help={help}>
    {(control) => (
      <Row gap={12}>
        <Toggle {...toggle} {...control} role="checkbox" hitSlop={children ? besideBox : undefined}>
          <CheckMark value={toggle.value} hasError={!!error} />
          {!children && <Text style={{ flexShrink: 1 }}>{toggle.label}</Text>}
        </Toggle>
        {children}
      </Row>
    )}
  </Field>
)

/** The box alone, for a row that is a `Toggle` as a whole. */
export const CheckMark = ({ value, hasError }: { value: boolean; hasError?: boolean }) => (
  <Icon
    name={value ? 'square-check' : 'square'}
    filled={value}
    size={22}
    color={hasError ? 'error' : value ? 'action' : 'border'}
  />
)
