import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { formatNumber } from '@/toolkit/rules/shortForms'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Row } from '@/toolkit/ui/layout/Box'
import { Text } from '@/toolkit/ui/text/Text'
import type { Post } from '../types'

/** The grey pill of a card: the post's own button. */
export const CardButton = ({ label, about, onPress }: { label: string; about: string; onPress: () => void }) => (
  <Touch label={`${label}: ${about}`} onPress={onPress} hitSlop={8} style={styles.shrink}>
    <Row ground="page" radius="full" padX={12} style={styles.button}>
      <Text variant="note" weight="semiBold" lines={1}>
        {label}
      </Text>
    </Row>
  </Touch>
)

/** How often a post was commented on and shared, and at the right its buttons. Without any of that, it is only a gap. */
export function PostCounts({ post, children }: { post: Pick<Post, 'comments' | 'shares'>; children?: ReactNode }) {
  const { comments = 0, shares = 0 } = post
  const hasButtons = Array.isArray(children) ? children.some(Boolean) : !!children
  if (!comments && !shares && !hasButtons) return <View style={styles.gap} />
  return (
    <Row gap={8} style={styles.row}>
      {comments > 0 && <Text variant="note" color="secondary">{`${formatNumber(comments)} Comments`}</Text>}
      {shares > 0 && <Text variant="note" color="secondary">{`${formatNumber(shares)} Shares`}</Text>}
      <Row fill gap={8} justify="end">
        {children}
      </Row>
    </Row>
  )
}

const styles = StyleSheet.create({
  row: { minHeight: 36 },
  gap: { height: 12 },
  button: { height: 28 },
  shrink: { flexShrink: 1 },
})
