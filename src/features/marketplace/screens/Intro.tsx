import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useAppDispatch, useAppSelector } from '@/core/hooks'
import { updateIsOnboaringProcess } from '@/core/userSlice'
import type { ScreenProps } from '@/navigation/routes'
import { AppButton } from '@/toolkit/components/AppButton'
import { AppImage } from '@/toolkit/components/AppImage'
import { Column, Row } from '@/toolkit/components/Box'
import { Icon } from '@/toolkit/components/Icon'
import { Pager } from '@/toolkit/components/Pager'
import { Text } from '@/toolkit/components/Text'
import { Touch } from '@/toolkit/components/Touch'
import { AppImages } from '@/toolkit/images'
import { introImages } from '@/toolkit/introImages'
import { colors, edge, radii } from '@/toolkit/theme'

const slides = [
  {
    picture: introImages.marketplace,
    header: 'Welcome to Vicinora, your Marketplace',
    content: 'Buy & Sell Anything! Meet locally or ship nationwide.',
  },
  {
    picture: introImages.neighbourhood,
    header: 'Explore and join your neighbourhood!',
    content: 'Latest events & offers. Top spots. businesses, creators, Connect with social communities nearby!',
  },
  {
    picture: introImages.posts,
    header: 'Dive into captivating images, videos, and more.',
    content: 'Start posting product making, hobby, teaching, reviews and connecting today!',
  },
]

/** Presents the app once. */
export default function Intro({ navigation }: ScreenProps<'introScreen'>) {
  const dispatch = useAppDispatch()
  const isDone = useAppSelector((state) => state.user.isOnboarding)
  const insets = useSafeAreaInsets()
  const [index, setIndex] = useState(0)

  useEffect(() => {
    if (isDone) navigation.reset({ index: 0, routes: [{ name: 'drawerNavigation' }] })
  }, [isDone, navigation])

  const finish = () => dispatch(updateIsOnboaringProcess(true))
  const goOn = () => (index < slides.length - 1 ? setIndex(index + 1) : finish())

  if (isDone) return null
  return (
    <Column fill ground="chosen" style={{ paddingTop: insets.top, paddingBottom: insets.bottom + 24 }}>
      <Row justify="between" padX={edge} style={styles.top}>
        <AppImage source={AppImages.newLogo1} fit="contain" label="Vicinora" style={styles.logo} />
        <AppButton kind="text" title="Skip" onPress={finish} />
      </Row>
      <Pager
        items={slides}
        index={index}
        onIndexChange={setIndex}
        renderItem={({ picture, header, content }) => (
          <Column fill gap={24} padX={24} padY={48}>
            <AppImage source={picture} fit="contain" style={styles.picture} />
            <Text variant="display" align="center">
              {header}
            </Text>
            <Text variant="post" color="secondary" align="center">
              {content}
            </Text>
          </Column>
        )}
      />
      <Column align="center" gap={24}>
        <Touch label="Next" onPress={goOn} style={styles.next}>
          <Icon name="arrow-right" color={colors.white} />
        </Touch>
        <Row gap={8}>
          {slides.map(({ header }, place) => (
            <View key={header} style={[styles.dot, place === index && styles.current]} />
          ))}
        </Row>
      </Column>
    </Column>
  )
}

const styles = StyleSheet.create({
  top: { height: 56 },
  logo: { width: 110, height: 32, backgroundColor: 'transparent' },
  picture: { height: '40%', backgroundColor: 'transparent' },
  next: {
    width: 64,
    height: 64,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 4,
    borderColor: colors.white,
    borderRadius: radii.full,
    backgroundColor: colors.action,
  },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: colors.idle },
  current: { backgroundColor: colors.action },
})
