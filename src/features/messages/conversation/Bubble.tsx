import { StyleSheet } from 'react-native'
import type { ChatMessage } from '@/features/chat/types'
import type { Person } from '@/features/people/types'
import { useOpenStore } from '@/features/people/useOpenStore'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Avatar } from '@/toolkit/ui/media/Avatar'
import { Text } from '@/toolkit/ui/text/Text'

const clock = new Intl.DateTimeFormat(undefined, { hour: '2-digit', minute: '2-digit' })

/** One message: the user's own on the right, or one `from` the other party on the left. */
export function Bubble({ message: { text, createdAt }, from }: { message: ChatMessage; from?: Person }) {
  const side = from ? 'start' : 'end'
  return (
    <Row align="start" justify={side} gap={8} padX={16} padY={6}>
      {from && <Sender person={from} />}
      <Column align={side} gap={4} style={styles.message}>
        <Column
          ground={from ? 'surface' : 'action'}
          padY={10}
          style={[styles.bubble, from ? styles.left : styles.right]}
        >
          <Text selectable color={from ? 'text' : 'white'}>
            {text}
          </Text>
        </Column>
        <Text variant="note" color="secondary">
          {createdAt ? clock.format(createdAt) : ''}
        </Text>
      </Column>
    </Row>
  )
}

function Sender({ person: { user_id, first_name, profile } }: { person: Person }) {
  const openStore = useOpenStore()
  return (
    // The header has the same button, so the keyboard needn't stop at each of these.
    <Touch label={first_name || 'Store'} tabIndex={-1} hitSlop={8} onPress={() => openStore(user_id)}>
      <Avatar source={profile} name={first_name} size={28} />
    </Touch>
  )
}

const styles = StyleSheet.create({
  message: { maxWidth: '78%' },
  bubble: { maxWidth: '100%', paddingHorizontal: 14, borderRadius: 16 },
  left: { borderTopLeftRadius: 4 },
  right: { borderBottomRightRadius: 4 },
})
