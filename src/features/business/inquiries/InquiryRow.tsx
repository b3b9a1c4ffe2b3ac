import { formatDay } from '@/toolkit/rules/dates'
import { Row } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { Icon } from '@/toolkit/ui/text/Icon'
import { senderName } from '../rules/inquiries'
import type { InquiryRecord } from '../types'
import { InquiryFacts } from './InquiryFacts'
import { statusLabel } from './statuses'

export function InquiryRow({ inquiry, onPress }: { inquiry: InquiryRecord; onPress: () => void }) {
  const { id, type, product_name, image, date, status } = inquiry
  const name = senderName(inquiry)
  return (
    <Card onPress={onPress} label={[name, product_name, statusLabel(status)].filter(Boolean).join(', ')}>
      <Row gap={12}>
        <InquiryFacts
          key={id}
          picture={image}
          facts={[
            ['Date', formatDay(date)],
            ['Name', name],
            ['Type', type],
            ['Product name', product_name],
            ['Status', statusLabel(status)],
          ]}
        />
        <Row ground="action" radius="full" justify="center" style={{ width: 24, height: 24 }}>
          <Icon name="chevron-right" size={18} color="white" />
        </Row>
      </Row>
    </Card>
  )
}
