import { StyleSheet } from 'react-native'
import type { FormField } from '@/toolkit/forms/useForm'
import { colors, radii } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Field } from '@/toolkit/ui/fields/Field'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Heading } from '@/toolkit/ui/text/Heading'
import { Text } from '@/toolkit/ui/text/Text'
import { profileTypes } from './options'

export const ProfileTypeField = ({ value: chosen, onChange, error }: FormField<string>) => (
  <Column gap={8}>
    <Heading>Profile type*</Heading>
    <Field error={error}>
      {(control) => (
        <Row role="radiogroup" aria-label="Profile type" gap={12}>
          {profileTypes.map(({ label, value }, index) => {
            const isChosen = value === chosen
            return (
              <Touch
                key={value}
                {...(index === 0 && control)}
                accessibilityRole="radio"
                aria-checked={isChosen}
                hitSlop={2}
                onPress={() => onChange(value)}
                style={[styles.button, isChosen && styles.chosen, !!error && styles.wrong]}
              >
                <Text variant="heading" weight="semiBold" color={isChosen ? 'white' : 'text'} lines={1}>
                  {label}
                </Text>
              </Touch>
            )
          })}
        </Row>
      )}
    </Field>
  </Column>
)

const styles = StyleSheet.create({
  button: {
    flex: 1,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: radii.full,
  },
  chosen: { borderColor: colors.action, backgroundColor: colors.action },
  wrong: { borderColor: colors.error },
})
