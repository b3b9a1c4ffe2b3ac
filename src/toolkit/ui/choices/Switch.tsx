import { useId } from 'react'
import { Animated } from 'react-native'
import { colors, type Color } from '@/toolkit/theme/tokens'
import { Field, type FieldError } from '../fields/Field'
import { Column } from '../layout/Box'
import { useGlide } from '../motion/useGlide'
import { Text } from '../text/Text'
import { Toggle, type ToggleProps } from './Toggle'

interface Props extends ToggleProps {
  /** A second line that explains. */
  help?: string
  helpColor?: Color
  /** The switch heads a card, whose content it turns on. */
  isHeading?: boolean
  /** Keeps the label for screen readers only. */
  hideLabel?: boolean
  error?: FieldError | null
}

export function Switch({ help, helpColor = 'secondary', isHeading, hideLabel, error, ...toggle }: Props) {
  const { label, value } = toggle
  const place = useGlide(value ? 18 : 0)
  const helpId = useId()

  return (
    <Field error={error}>
      {(control) => (
        <Toggle
          {...toggle}
          {...control}
          // Its label speaks for all in it, so the second line is told as that of a field is.
          aria-describedby={control['aria-describedby'] ?? (help && helpId)}
          accessibilityHint={control.accessibilityHint ?? help}
          role="switch"
        >
          {!hideLabel && (
            // Beside a text that fills the row, phones leave no room to a label that does so, too.
            <Column style={{ flexShrink: 1 }}>
              <Text variant={isHeading ? 'heading' : 'body'}>{label}</Text>
              {help ? (
                <Text id={helpId} variant="note" color={helpColor}>
                  {help}
                </Text>
              ) : null}
            </Column>
          )}
          <Column
            radius="full"
            pad={2}
            style={{ width: 44, height: 26, marginLeft: 'auto', backgroundColor: value ? colors.action : colors.idle }}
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
      )}
    </Field>
  )
}
