import type { ReactNode } from 'react'
import { StyleSheet, useWindowDimensions } from 'react-native'
import type { IconName } from '@/toolkit/theme/icons'
import { colors, radii } from '@/toolkit/theme/tokens'
import type { NewMedia } from '@/toolkit/upload/mediaFields'
import { Touch } from '../buttons/Touch'
import { Column, Row } from '../layout/Box'
import { AppImage } from '../media/AppImage'
import { usePhotoPicker } from '../media/usePhotoPicker'
import { Icon } from '../text/Icon'
import { Text } from '../text/Text'
import { Field, type ControlProps, type FieldError } from './Field'

interface Props {
  value: NewMedia[]
  onChange: (photos: NewMedia[]) => void
  max: number
  error?: FieldError | null
  /** Takes the place of the upload tile while there is no photo. */
  empty?: ReactNode
  hideNote?: boolean
}

/** The photos of a form, with buttons to remove and add them. */
export function PhotoField({ value: photos, onChange, max, error, empty, hideNote }: Props) {
  const { width } = useWindowDimensions()
  const size = width / (width >= 600 ? 5 : 3.48)
  const { open, sheet } = usePhotoPicker({
    max: max - photos.length,
    onPick: (added) => onChange([...photos, ...added]),
  })

  return (
    <Column gap={8}>
      <Field error={error}>
        {(control) => (
          <Row gap={6} wrap justify="center">
            {photos.map(({ uri, thumbnail }, index) => (
              <Row key={uri} style={{ width: size, height: size }}>
                <AppImage source={thumbnail ?? uri} label={`Photo ${index + 1}`} style={styles.photo} />
                <Touch
                  {...(index === max - 1 && control)}
                  label={`Remove photo ${index + 1}`}
                  onPress={() => onChange(photos.filter((_, other) => other !== index))}
                  hitSlop={10}
                  style={styles.remove}
                >
                  <Icon name="x" size={14} color="white" />
                </Touch>
              </Row>
            ))}
            {photos.length === 0 && empty ? (
              <Touch {...control} label="Upload Image" onPress={open} style={styles.empty}>
                {empty}
              </Touch>
            ) : photos.length === 0 ? (
              <AddTile {...control} icon="upload" label="Upload Image" size={size} onPress={open} />
            ) : photos.length < max ? (
              <AddTile {...control} icon="photo-plus" label="Add Image" size={size} onPress={open} />
            ) : null}
          </Row>
        )}
      </Field>
      {!hideNote && (
        <Text variant="note" color="action" align="center">
          (Note: Only First {max} images will be selected)
        </Text>
      )}
      {sheet}
    </Column>
  )
}

interface AddTileProps extends ControlProps {
  icon: IconName
  label: string
  size: number
  onPress: () => void
}

function AddTile({ icon, size, ...touch }: AddTileProps) {
  const color = touch['aria-invalid'] ? 'error' : 'action'
  return (
    <Touch {...touch} style={[styles.add, { width: size, height: size, borderColor: colors[color] }]}>
      <Icon name={icon} color={color} />
      <Text variant="note" weight="semiBold" color={color}>
        {touch.label}
      </Text>
    </Touch>
  )
}

const styles = StyleSheet.create({
  photo: { ...StyleSheet.absoluteFill, borderRadius: radii.field },
  remove: {
    position: 'absolute',
    top: 4,
    right: 4,
    padding: 5,
    borderRadius: radii.full,
    backgroundColor: colors.priceChip,
  },
  add: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: radii.field,
  },
  empty: { width: '100%' },
})
