import type { IconName } from '@/toolkit/theme/icons'
import { radii } from '@/toolkit/theme/tokens'
import { Touch } from '../buttons/Touch'
import { Row } from '../layout/Box'
import { Icon } from '../text/Icon'
import { Text } from '../text/Text'
import { Field } from './Field'
import { FieldBox, type FieldBoxProps } from './FieldBox'

interface Props extends FieldBoxProps {
  value: string | null | undefined
  onPress: () => void
  /** A chevron to the right says that it opens a page, one down a list. */
  icon?: IconName
}

/** A chevron has room of its own around it, which leaves more to the value beside it. */
const Sign = ({ name }: { name: IconName }) => (
  <Row style={{ marginLeft: -4 }}>
    <Icon name={name} size={18} color="placeholder" />
  </Row>
)

/** Looks like a text field, but opens a picker. For a plain list use `SelectField`, for dates `DateField`. */
export function PickerField({ value, onPress, icon = 'chevron-down', help, ...box }: Props) {
  const { label, placeholder } = box
  return (
    <Field error={box.error} help={help}>
      {(control) => (
        <Touch
          {...control}
          label={value ? `${label}, ${value}` : label}
          onPress={onPress}
          style={{ borderRadius: radii.field }}
        >
          <FieldBox right={<Sign name={icon} />} {...box} raised={!!value}>
            <Text
              lines={1}
              color={value ? 'text' : 'placeholder'}
              style={{ marginTop: placeholder === undefined ? 26 : 14 }}
            >
              {value || placeholder}
            </Text>
          </FieldBox>
        </Touch>
      )}
    </Field>
  )
}
