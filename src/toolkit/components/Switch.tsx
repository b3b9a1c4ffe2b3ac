import { Animated } from 'react-native'
import { colors } from '../theme'
import { Column } from './Box'
import { Text } from './Text'
import { Toggle, type ToggleProps } from './Toggle'
import { useGlide } from './useGlide'

interface Props extends ToggleProps {
  /** A second line that explains. */
  note?: string
  /** Leaves the text to the row that the switch stands in. */
  hideLabel?: boolean
}

export function Switch({ label, value, onChange, disabled, note, hideLabel }: Props) {
  const place = useGlide(value ? 18 : 0)

  return (
    <Toggle role="switch" {...{ label, value, onChange, disabled }}>
      {!hideLabel && (
        <Column fill>
          <Text>{label}</Text>
          {note ? (
            <Text variant="note" color="secondary">
              {note}
            </Text>
          ) : null}
        </Column>
      )}
      <Column
        radius="full"
        pad={2}
        style={{ width: 44, height: 26, backgroundColor: value ? colors.action : colors.idle }}
      >
        <Animated.View
          style={{
            width: 22,
            height: 22,
            borderRadius: 11,
            backgroundColor: colors.white,
            boxShadow: '0 1px 3px rgba(0, 0, 0, 0.2)',
            transform: [{ translateX: place }],
          }}
        />
      </Column>
    </Toggle>
  )
}
