import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppImages } from '@/toolkit/theme/images'
import { colors, radii } from '@/toolkit/theme/tokens'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { AppImage } from '@/toolkit/ui/media/AppImage'
import { MediaStill } from '@/toolkit/ui/media/MediaStill'
import { Skeleton } from '@/toolkit/ui/states/Skeleton'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import type { PostTag } from './types'
import type { TagChoices } from './useTagChoices'

const profile: PostTag = { kind: 'store' }
const link: PostTag = { kind: 'url' }

/** How many things show before "See All". */
const fewThings = 6

interface Props {
  choices: TagChoices
  chosen: PostTag | null
  onChoose: (tag: PostTag | null) => void
}

/** All that the post can lead to, or the one thing that it does. */
export function TagOptions({ choices, chosen, onChoose }: Props) {
  const [showsAll, setShowsAll] = useState(false)
  const [last, setLast] = useState<PostTag | null>(null)

  const choose = (tag: PostTag | null) => {
    setShowsAll(false)
    if (tag) setLast(tag)
    onChoose(tag)
  }

  if (chosen) {
    return (
      <Column gap={16}>
        <Row>
          <Option tag={chosen} isChosen onPress={() => choose(null)} />
        </Row>
        <AppButton kind="outline" label="Reset" onPress={() => choose(null)} />
      </Column>
    )
  }
  if (choices.isLoading) {
    return (
      <Row wrap gap={12} role="progressbar" aria-label="Loading">
        {[1, 2, 3, 4, 5, 6].map((place) => (
          <View key={place} style={styles.option}>
            <Skeleton height={108} radius={radii.field} />
          </View>
        ))}
      </Row>
    )
  }

  // What was chosen last leads.
  const things = [...choices.things].sort((one, other) => Number(isSame(other, last)) - Number(isSame(one, last)))
  return (
    <Column gap={16}>
      <Row wrap gap={12} align="start">
        {[profile, link, ...(showsAll ? things : things.slice(0, fewThings))].map((tag) => (
          <Option key={keyOf(tag)} tag={tag} onPress={() => choose(tag)} />
        ))}
      </Row>
      {things.length > fewThings && (
        <AppButton kind="outline" label={showsAll ? 'Hide' : 'See All'} onPress={() => setShowsAll(!showsAll)} />
      )}
    </Column>
  )
}

const keyOf = (tag: PostTag) => ('id' in tag ? `${tag.kind} ${tag.id}` : tag.kind)

const isSame = (tag: PostTag, other: PostTag | null) => other !== null && keyOf(tag) === keyOf(other)

function Option({ tag, isChosen, onPress }: { tag: PostTag; isChosen?: boolean; onPress: () => void }) {
  const name = 'id' in tag ? tag.name : tag.kind === 'url' ? 'URL' : 'Profile'
  return (
    <Touch label={name} aria-pressed={!!isChosen} onPress={onPress} style={styles.option}>
      <View>
        <OptionPicture tag={tag} name={name} />
        {isChosen && (
          <Row justify="center" ground="action" radius="full" style={styles.check}>
            <Icon name="check" size={14} color="white" />
          </Row>
        )}
      </View>
      <Text variant="note" lines={2} align="center">
        {name}
      </Text>
    </Touch>
  )
}

function OptionPicture({ tag, name }: { tag: PostTag; name: string }) {
  if (!('id' in tag)) {
    return <AppImage source={tag.kind === 'url' ? AppImages.urlImage : AppImages.profileImage} style={styles.picture} />
  }
  const { media } = tag
  if (media?.video) return <MediaStill media={media} mark={32} style={styles.picture} />
  const letter = (
    <Text variant="header" color="secondary">
      {name.charAt(0).toUpperCase()}
    </Text>
  )
  return <AppImage source={media?.uri} fallback={letter} style={styles.picture} />
}

const styles = StyleSheet.create({
  // Three fit into a row.
  option: { flexBasis: '30%', maxWidth: '31%', flexGrow: 1, gap: 4 },
  picture: { width: '100%', aspectRatio: 1, borderRadius: radii.field },
  check: { position: 'absolute', top: 4, right: 4, width: 20, height: 20, borderWidth: 1, borderColor: colors.surface },
})
