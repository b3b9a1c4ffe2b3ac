import type { ReactNode } from 'react'
import type { IconName } from '@/toolkit/theme/icons'
import { radii, touchSize } from '@/toolkit/theme/tokens'
import { Touch } from '../buttons/Touch'
import { AppImage, type PictureSource } from '../media/AppImage'
import { Icon } from '../text/Icon'
import { Text } from '../text/Text'
import { Column, Row } from './Box'

interface Props {
  title: string
  subtitle?: ReactNode
  /** `null` draws the grey placeholder. */
  picture?: PictureSource
  icon?: IconName
  /** One control or mark in place of the chevron. */
  right?: ReactNode
  onPress?: () => void
}

/** A row of a list or menu. Put a `Divider` between rows. */
export function ListRow({ title, subtitle, picture, icon, right, onPress }: Props) {
  const row = (
    <Row gap={12} style={{ minHeight: touchSize }}>
      {picture !== undefined && (
        <AppImage source={picture} style={{ width: 64, height: 64, borderRadius: radii.field }} />
      )}
      {icon && <Icon name={icon} size={20} />}
      <Column fill>
        <Text variant="title" lines={subtitle ? 1 : 2}>
          {title}
        </Text>
        {typeof subtitle === 'string' ? (
          <Text variant="note" color="secondary" lines={1}>
            {subtitle}
          </Text>
        ) : (
          subtitle
        )}
      </Column>
      {onPress && !right && <Icon name="chevron-right" size={18} color="placeholder" />}
    </Row>
  )
  // The control stands beside the button: screen readers don't find one that is inside another.
  return (
    <Row gap={12}>
      <Column fill>
        {onPress ? (
          <Touch label={typeof subtitle === 'string' ? `${title}, ${subtitle}` : title} onPress={onPress}>
            {row}
          </Touch>
        ) : (
          row
        )}
      </Column>
      {right}
    </Row>
  )
}
