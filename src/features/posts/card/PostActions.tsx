import { StyleSheet, View } from 'react-native'
import type { IconName } from '@/toolkit/theme/icons'
import { colors, touchSize } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Row } from '@/toolkit/ui/layout/Box'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { useIsNarrow } from '@/toolkit/ui/layout/useIsNarrow'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import type { Post } from '../types'
import type { usePostActions } from '../usePostActions'

interface Props {
  post: Pick<Post, 'liked' | 'likes'>
  actions: Pick<ReturnType<typeof usePostActions>, 'like' | 'share'>
  onComments: () => void
  /** Tells screen readers whose buttons these are, in a list. */
  about?: string
}

/** What everybody can do with a post, and how many like it. */
export const PostActions = ({ post: { liked, likes }, actions, onComments, about }: Props) => (
  <>
    <Divider />
    <Row wrap style={[styles.row, { columnGap: useIsNarrow() ? 8 : 16 }]}>
      <Action icon="thumb-up" label="Like" about={about} isOn={liked} onPress={actions.like} />
      <Action icon="message-circle" label="Comments" about={about} onPress={onComments} />
      <Action icon="share-3" label="Share" about={about} onPress={actions.share} />
      {likes > 0 && <Likes count={likes} />}
    </Row>
  </>
)

interface ActionProps {
  icon: IconName
  label: string
  about?: string
  isOn?: boolean
  onPress: () => void
}

const Action = ({ icon, label, about, isOn, onPress }: ActionProps) => (
  <Touch label={about && `${label}: ${about}`} onPress={onPress} aria-pressed={isOn} style={styles.action}>
    <Icon name={icon} filled={isOn} size={20} color={isOn ? 'action' : 'text'} />
    <Text variant={useIsNarrow() ? 'note' : 'title'} weight="semiBold">
      {label}
    </Text>
  </Touch>
)

/** At the right, or on a line of its own if so many like it that there is no room. */
const Likes = ({ count }: { count: number }) => (
  <Row justify="end" role="img" aria-label={`${count} likes`} style={styles.likes}>
    <View style={[styles.mark, styles.heart]}>
      <Icon name="heart" filled size={10} color="white" />
    </View>
    <View style={[styles.mark, styles.thumb]}>
      <Icon name="thumb-up" filled size={10} color="white" />
    </View>
    <Text variant="note" style={styles.count}>
      {count}
    </Text>
  </Row>
)

const styles = StyleSheet.create({
  row: { minHeight: 48, alignContent: 'center' },
  action: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: touchSize },
  likes: { flexGrow: 1, minHeight: 28 },
  mark: { width: 18, height: 18, borderRadius: 9, alignItems: 'center', justifyContent: 'center' },
  heart: { backgroundColor: '#F44336' },
  thumb: {
    width: 20,
    height: 20,
    borderRadius: 10,
    marginLeft: -6,
    marginRight: 6,
    borderWidth: 1,
    borderColor: colors.surface,
    backgroundColor: colors.action,
  },
  count: { fontVariant: ['tabular-nums'] },
})
