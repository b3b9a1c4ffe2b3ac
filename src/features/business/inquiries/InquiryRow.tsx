import { formatDay } from '@/toolkit/rules/dates'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { SidePicture } from '@/toolkit/ui/media/SidePicture'
import { Icon } from '@/toolkit/ui/text/Icon'
import { StatusBadge } from '@/toolkit/ui/text/StatusBadge'
import { Text } from '@/toolkit/ui/text/Text'
import { senderName } from '../rules/inquiries'
import type { InquiryRecord } from '../types'
import { statusOf } from './statuses'

/** Who has asked about what. */
export function InquiryRow({ inquiry, onPress }: { inquiry: InquiryRecord; onPress: () => void }) {
  const { id, type, product_name, image, date } = inquiry
  const name = senderName(inquiry)
  const status = statusOf(inquiry)
  return (
    <Card onPress={onPress} label={[name, product_name, status?.label].filter(Boolean).join(', ')}>
      <Row gap={12}>
        <SidePicture key={id} source={image} size={60} />
        <Column fill gap={4}>
          <Row wrap gap={8} justify="between">
            <Text variant="title" lines={1} style={{ maxWidth: '100%' }}>
              {name}
            </Text>
            {status && <StatusBadge {...status} />}
          </Row>
          <Text lines={2}>{product_name}</Text>
          <Text variant="note" color="secondary">
            {[type, formatDay(date)].filter(Boolean).join(' • ')}
          </Text>
        </Column>
        <Icon name="chevron-right" size={18} color="placeholder" />
      </Row>
    </Card>
  )
}
