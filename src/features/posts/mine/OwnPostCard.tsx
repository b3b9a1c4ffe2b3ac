import dayjs from 'dayjs'
import advancedFormat from 'dayjs/plugin/advancedFormat.js'
import { StyleSheet } from 'react-native'
import { BoostButtons } from '@/features/boost/BoostButtons'
import type { Boosting } from '@/features/boost/useBoost'
import { ReviewBadge } from '@/features/content/ReviewBadge'
import { toLocalFromUtc } from '@/toolkit/rules/dates'
import { parseRichText, plainText } from '@/toolkit/rules/richText'
import { cutRichText } from '@/toolkit/rules/textBlocks'
import { radii } from '@/toolkit/theme/tokens'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { MediaStill } from '@/toolkit/ui/media/MediaStill'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import { TextBlocks } from '@/toolkit/ui/text/TextBlocks'
import type { OwnPost } from '../readOwnPost'
import { withHeadline } from '../rules/headline'

// "Thursday, Mar 5th"
dayjs.extend(advancedFormat)

/** About two lines. */
const shownLetters = 60

interface Props {
  post: OwnPost
  boosting?: Boosting
  onMenu?: () => void
}

/** A post in a list of its author's, with its state and the menu of what can be done with it. */
export function OwnPostCard({ post, boosting, onMenu }: Props) {
  const { post_id, title, media, created_at, review, views, isScheduled } = post
  const name = plainText(title)
  const { blocks } = cutRichText(withHeadline(parseRichText(title)), shownLetters)

  return (
    <Card role="group" aria-label={name || '-'}>
      <Row gap={12} align="start">
        {media[0] ? <MediaStill media={media[0]} mark={32} style={styles.picture} /> : <NoPicture />}
        <Column fill gap={8}>
          <Row gap={8}>
            <Text variant="note" color="secondary" lines={1} style={styles.fill}>
              {toLocalFromUtc(created_at, 'dddd, MMM Do')}
            </Text>
            {onMenu && <IconButton icon="dots-vertical" label="Post options" onPress={onMenu} />}
          </Row>
          <Column>
            {blocks.length ? <TextBlocks blocks={blocks} variant="post" /> : <Text variant="post">-</Text>}
          </Column>
          <Row gap={8} justify="between">
            <Row gap={8} wrap style={styles.fill}>
              <ReviewBadge state={review} />
              {isScheduled && (
                <Row gap={4}>
                  <Icon name="clock" size={14} color="secondary" />
                  <Text variant="note">Scheduled</Text>
                </Row>
              )}
            </Row>
            <Row gap={4} accessible accessibilityLabel={`${views} views`}>
              <Icon name="eye" size={14} color="secondary" />
              <Text variant="note" weight="bold">
                {views}
              </Text>
            </Row>
          </Row>
          {boosting && review === 'approved' && (
            <BoostButtons boosting={boosting} item={{ id: post_id, title, media: media[0] }} />
          )}
        </Column>
      </Row>
    </Card>
  )
}

const NoPicture = () => (
  <Column align="center" justify="center" gap={4} pad={4} ground="page" style={styles.picture}>
    <Icon name="photo-off" size={24} color="placeholder" />
    <Text variant="note" color="secondary" align="center">
      No Image Available
    </Text>
  </Column>
)

const styles = StyleSheet.create({
  fill: { flex: 1 },
  picture: { width: '30%', aspectRatio: 1, borderRadius: radii.field },
})
