import type { ReactNode } from 'react'
import { radii, touchSize } from '@/toolkit/theme/tokens'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { AppImage } from '@/toolkit/ui/media/AppImage'
import { Text } from '@/toolkit/ui/text/Text'
import type { DeliveryItem } from '../types'

/** An item with its first photo. The children stand at the right end. */
export const ItemRow = ({ item: { name, quantity, photo }, children }: { item: DeliveryItem; children: ReactNode }) => (
  <Row gap={12} style={{ minHeight: touchSize }}>
    {photo[0] && <AppImage source={photo[0]} style={{ width: 50, height: 50, borderRadius: radii.field }} />}
    <Column fill>
      <Text variant="title" lines={2}>
        {name}
      </Text>
      <Text variant="note" color="secondary">{`Qty : ${quantity}`}</Text>
    </Column>
    {children}
  </Row>
)
