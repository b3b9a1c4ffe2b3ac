import { StackActions, useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { radii } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { StarRating } from '@/toolkit/ui/choices/StarRating'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { AppImage } from '@/toolkit/ui/media/AppImage'
import { Avatar } from '@/toolkit/ui/media/Avatar'
import { MediaViewer } from '@/toolkit/ui/media/MediaViewer'
import { Text } from '@/toolkit/ui/text/Text'
import type { Review } from './readReview'

export function ReviewCard({ review: { user_id, name, picture, stars, photos, text, day } }: { review: Review }) {
  const navigation = useNavigation()
  const [viewed, setViewed] = useState<number>()

  return (
    <Column gap={8} role="article">
      <Row gap={12} justify="between">
        <Touch
          label={name}
          hitSlop={2}
          onPress={() => navigation.dispatch(StackActions.push('SellerProductsList', { sellerId: user_id }))}
          style={styles.shrink}
        >
          <Row gap={12}>
            <Avatar source={picture} name={name} />
            <Text variant="title" lines={1} style={styles.shrink}>
              {name}
            </Text>
          </Row>
        </Touch>
        {stars > 0 && <StarRating value={stars} />}
      </Row>

      {photos.length > 0 && (
        <Row gap={8} wrap>
          {photos.map(({ uri }, index) => (
            <Touch key={uri} label={`Photo ${index + 1} by ${name}`} onPress={() => setViewed(index)}>
              <AppImage source={uri} style={styles.photo} />
            </Touch>
          ))}
        </Row>
      )}
      {viewed !== undefined && <MediaViewer media={photos} index={viewed} onClosed={() => setViewed(undefined)} />}

      {text ? <Text>{text}</Text> : null}
      <Text variant="note" color="secondary">{`Review by ${name} Posted on ${day}`}</Text>
    </Column>
  )
}

const styles = StyleSheet.create({
  shrink: { flexShrink: 1 },
  photo: { width: 50, height: 50, borderRadius: radii.field },
})
