import dayjs from 'dayjs'
import { readChatKey } from '@/features/chat/chatKey'
import { openConversation } from '@/features/chat/openConversation'
import type { ChatListItem } from '@/features/chat/types'
import { ProductThumb } from '@/features/product/ProductThumb'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { Avatar } from '@/toolkit/ui/media/Avatar'
import { CountPill } from '@/toolkit/ui/text/CountPill'
import { Text } from '@/toolkit/ui/text/Text'

export function ConversationRow({ row }: { row: ChatListItem }) {
  const { str, name, profileImage, product, message, sentAt, newNumber } = row
  const parties = readChatKey(str)
  const date = sentAt ? dayjs(sentAt).format('MMM DD') : ''
  const label = [name, product.name, newNumber > 0 && `${newNumber} new`, message, date].filter(Boolean).join(', ')

  return (
    <Card label={label} onPress={() => parties && openConversation(parties)}>
      <Row gap={12}>
        <Avatar source={profileImage} name={name} />
        <Column fill gap={2}>
          <Row gap={8}>
            <Text weight="bold" lines={1} style={{ flex: 1 }}>
              {name}
            </Text>
            <Text variant="note" color="secondary" lines={1}>
              {date}
            </Text>
          </Row>
          <Row gap={8}>
            <Text color={newNumber ? 'text' : 'secondary'} lines={1} style={{ flex: 1 }}>
              {message}
            </Text>
            <CountPill count={newNumber} />
          </Row>
        </Column>
        <ProductThumb media={product.media} size={48} />
      </Row>
    </Card>
  )
}
