import { useNavigation } from '@react-navigation/native'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { colors, edge } from '@/toolkit/theme/tokens'
import { RoundBackButton } from '@/toolkit/ui/buttons/BackButton'
import { RoundButton } from '@/toolkit/ui/buttons/RoundButton'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { hidden } from '@/toolkit/ui/layout/Kept'
import { AppImage } from '@/toolkit/ui/media/AppImage'
import { RichText } from '@/toolkit/ui/text/RichText'
import { NameAndMembers, type HeadProps } from './NameAndMembers'

interface Props extends HeadProps {
  /** `StickyHead` shows the same rows now, and lies over these. */
  isCovered: boolean
  /** The chips that choose what the page lists. */
  children: ReactNode
}

export const coverHeight = 200

/**
 * The picture of a community, who is in it, and what it is about. What is covered keeps its place: if the head grew or
 * shrank while the page scrolls, the page would jump.
 */
export function CommunityHead({ isCovered, children, ...head }: Props) {
  const { image, description } = head.community
  const { top } = useSafeAreaInsets()
  const navigation = useNavigation()
  const covered = { 'aria-hidden': isCovered, style: isCovered && hidden }
  return (
    <View style={styles.head}>
      <View {...covered}>
        <AppImage source={image} style={styles.cover} />
        <Row justify="between" padX={edge} style={[styles.buttons, { top: top + 8 }]}>
          <RoundBackButton />
          <RoundButton icon="search" label="Search" onPress={() => navigation.navigate('ExploreView', { type: '1' })} />
        </Row>
        <NameAndMembers {...head} />
      </View>
      {description ? (
        <Column padX={edge} style={styles.description}>
          <RichText html={description} limit={80} />
        </Column>
      ) : null}
      <View {...covered}>{children}</View>
    </View>
  )
}

const styles = StyleSheet.create({
  head: { backgroundColor: colors.surface },
  cover: { height: coverHeight },
  buttons: { position: 'absolute', left: 0, right: 0 },
  description: { paddingBottom: 8 },
})
