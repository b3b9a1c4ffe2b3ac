import { StyleSheet, useWindowDimensions } from 'react-native'
import type { FormField } from '@/toolkit/forms/useForm'
import { colors, radii } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Field } from '@/toolkit/ui/fields/Field'
import { Column } from '@/toolkit/ui/layout/Box'
import { AppImage } from '@/toolkit/ui/media/AppImage'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import type { MediaItem } from '@/toolkit/upload/types'

interface Props extends Pick<FormField<MediaItem | null>, 'value' | 'error'> {
  label: string
  onPress: () => void
}

/** A box that asks for one photo, and shows it then. */
export function PhotoBox({ label, value, error, onPress }: Props) {
  const { width } = useWindowDimensions()
  const size = width / (width >= 600 ? 5 : 3)
  return (
    <Column style={{ width: size }}>
      <Field error={error}>
        {(control) => (
          <Touch
            {...control}
            label={value ? `${label}: change the photo` : label}
            onPress={onPress}
            style={[styles.box, { height: size }, !!error && { borderColor: colors.error }]}
          >
            {value ? (
              <AppImage source={value.uri} style={StyleSheet.absoluteFill} />
            ) : (
              <>
                <Icon name="plus" color="action" />
                <Text variant="title" align="center" lines={2}>
                  {label}
                </Text>
              </>
            )}
          </Touch>
        )}
      </Field>
    </Column>
  )
}

const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    overflow: 'hidden',
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colors.border,
    borderRadius: radii.field,
  },
})
