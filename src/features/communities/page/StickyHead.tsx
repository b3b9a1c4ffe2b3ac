import { useNavigation } from '@react-navigation/native'
import type { ReactNode } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { colors, edge } from '@/toolkit/theme/tokens'
import { BackButton } from '@/toolkit/ui/buttons/BackButton'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { Row } from '@/toolkit/ui/layout/Box'
import { useOpening } from '@/toolkit/ui/motion/useOpening'
import { NameAndMembers, type HeadProps } from './NameAndMembers'

interface Props extends HeadProps {
  onHeight: (height: number) => void
  children: ReactNode
}

/** What stays at the top once the picture has been scrolled away. It lies over the list, and moves nothing in it. */
export function StickyHead({ onHeight, children, ...head }: Props) {
  const { top } = useSafeAreaInsets()
  const navigation = useNavigation()
  const { progress } = useOpening(true)
  return (
    <View
      onLayout={({ nativeEvent }) => onHeight(nativeEvent.layout.height)}
      style={[styles.head, { paddingTop: top }]}
    >
      <Animated.View style={{ opacity: progress }}>
        <Row justify="between" padX={edge} style={{ height: 44 }}>
          <BackButton />
          <IconButton icon="search" label="Search" onPress={() => navigation.navigate('ExploreView', { type: '1' })} />
        </Row>
      </Animated.View>
      <NameAndMembers {...head} />
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  head: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    backgroundColor: colors.surface,
    borderBottomWidth: 1,
    borderColor: colors.hairline,
  },
})
