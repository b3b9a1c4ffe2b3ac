import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { formatDay } from '@/toolkit/rules/dates'
import { colors, edge } from '@/toolkit/theme/tokens'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { ModalContainer } from '@/toolkit/ui/overlays/ModalContainer'
import { Text } from '@/toolkit/ui/text/Text'

interface Entry {
  update_at: string
  order_note: string
}

/** The link that opens the timeline of an order or an on-demand delivery. */
export function OrderActivity({ log }: { log: readonly Entry[] }) {
  const [isOpen, setOpen] = useState(false)
  const close = () => setOpen(false)
  return (
    <>
      <Touch hitSlop={12} onPress={() => setOpen(true)} style={styles.link}>
        <Text variant="title" color="action" style={styles.underlined}>
          Order Activity
        </Text>
      </Touch>
      <ModalContainer label="Order Activity" visible={isOpen} onClose={close}>
        <Timeline log={log} onClose={close} />
      </ModalContainer>
    </>
  )
}

function Timeline({ log, onClose }: { log: readonly Entry[]; onClose: () => void }) {
  const { top, bottom } = useSafeAreaInsets()
  const last = log.length - 1
  // The entries keep the server's order, whichever way it runs.
  const latest = (log[last]?.update_at ?? '') > (log[0]?.update_at ?? '') ? last : 0
  return (
    <Column fill ground="page" style={{ paddingTop: top }}>
      <Row justify="end" padX={edge} style={styles.bar}>
        <IconButton icon="x" size={24} color="placeholder" label="Close" onPress={onClose} />
      </Row>
      <ScrollView tabIndex={0} contentContainerStyle={{ paddingHorizontal: edge, paddingBottom: bottom + edge }}>
        <Column role="list">
          {log.map(({ update_at, order_note }, index) => (
            <Row key={index} role="listitem" gap={8}>
              <Text variant="note" color="secondary" align="center" style={styles.day}>
                {formatDay(update_at)}
              </Text>
              <Column align="center" style={styles.track}>
                <View style={[styles.line, index === 0 && styles.unseen]} />
                <View style={index === latest ? styles.latestDot : styles.dot} />
                <View style={[styles.line, index === last && styles.unseen]} />
              </Column>
              <Card fill padX={edge} padY={12} style={styles.card}>
                <Text weight="bold" color={index === latest ? 'text' : 'secondary'}>
                  {order_note}
                </Text>
              </Card>
            </Row>
          ))}
        </Column>
      </ScrollView>
    </Column>
  )
}

const styles = StyleSheet.create({
  link: { alignSelf: 'flex-start' },
  underlined: { textDecorationLine: 'underline' },
  bar: { height: 50 },
  day: { width: 80 },
  track: { width: 22, alignSelf: 'stretch' },
  line: { flex: 1, width: 2, backgroundColor: colors.starEmpty },
  unseen: { opacity: 0 },
  dot: { width: 10, height: 10, borderRadius: 5, borderWidth: 2, borderColor: colors.border },
  latestDot: {
    width: 22,
    height: 22,
    borderRadius: 11,
    borderWidth: 4,
    borderColor: colors.chosen,
    backgroundColor: colors.action,
  },
  card: { minHeight: 44, marginVertical: 6 },
})
