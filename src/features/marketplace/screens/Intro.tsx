import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { updateIsOnboardingProcess } from '@/core/session/userSlice'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import type { ScreenProps } from '@/navigation/routes'
import { AppImages } from '@/toolkit/theme/images'
import { introImages } from '@/toolkit/theme/introImages'
import { colors, edge, largestInRow, radii } from '@/toolkit/theme/tokens'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Pager } from '@/toolkit/ui/layout/Pager'
import { AppImage } from '@/toolkit/ui/media/AppImage'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'

const slides = [
  {
    picture: introImages.marketplace,
    header: 'Welcome to Vicinora, your Marketplace',
    content: 'Buy & Sell Anything! Meet locally or ship nationwide.',
  },
  {
    picture: introImages.neighbourhood,
    header: 'Explore and join your neighbourhood!',
    content: 'Latest events & offers. Top spots, businesses, creators. Connect with social communities nearby!',
  },
  {
    picture: introImages.posts,
    header: 'Dive into captivating images, videos, and more.',
    content: 'Start posting product making, hobby, teaching, reviews and connecting today!',
  },
]

/** The texts move with their slides, the controls below don't. The panel is behind both. */
const textHeight = 224
const controlsHeight = 128

/** Introduces the app when it is first opened. */
export default function Intro({ navigation }: ScreenProps<'introScreen'>) {
  const dispatch = useAppDispatch()
  const isDone = useAppSelector((state) => state.user.isOnboarding)
  const insets = useSafeAreaInsets()
  const [index, setIndex] = useState(0)

  useEffect(() => {
    if (isDone) navigation.reset({ index: 0, routes: [{ name: 'drawerNavigation' }] })
  }, [isDone, navigation])

  const finish = () => dispatch(updateIsOnboardingProcess(true))
  const goNext = () => (index < slides.length - 1 ? setIndex(index + 1) : finish())

  if (isDone) return null
  return (
    <Column fill ground="chosen" style={{ paddingTop: insets.top, paddingBottom: insets.bottom }}>
      <Column ground="action" style={[styles.panel, { height: textHeight + controlsHeight + insets.bottom }]} />
      <Row justify="between" padX={edge} style={styles.top}>
        <AppImage source={AppImages.newLogo1} fit="contain" label="Vicinora" bare style={styles.logo} />
        <AppButton kind="smallOutline" label="Skip" onPress={finish} />
      </Row>
      <Pager
        items={slides}
        index={index}
        onIndexChange={setIndex}
        arrows={false}
        renderItem={({ picture, header, content }) => (
          <Column fill>
            <Column fill justify="center">
              <AppImage source={picture} fit="contain" bare style={styles.picture} />
            </Column>
            <Column gap={12} ground="action" justify="center" style={{ height: textHeight, marginHorizontal: 24 }}>
              <Text
                variant="display"
                accessibilityRole="header"
                color="white"
                align="center"
                maxFontSizeMultiplier={largestInRow}
              >
                {header}
              </Text>
              <Text variant="post" color="white" align="center" maxFontSizeMultiplier={largestInRow}>
                {content}
              </Text>
            </Column>
          </Column>
        )}
      />
      <Column align="center" gap={24} style={{ height: controlsHeight }}>
        <Touch label="Next" onPress={goNext} style={styles.next}>
          <Icon name="arrow-right" color="white" />
        </Touch>
        <Row gap={8}>
          {slides.map(({ header }, position) => (
            <View key={header} style={[styles.dot, position === index && styles.current]} />
          ))}
        </Row>
      </Column>
    </Column>
  )
}

const styles = StyleSheet.create({
  panel: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    borderTopLeftRadius: radii.sheet,
    borderTopRightRadius: radii.sheet,
  },
  top: { height: 56 },
  logo: { width: 110, height: 32 },
  picture: { flex: 1, maxHeight: 280 },
  next: {
    width: 64,
    height: 64,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 4,
    borderColor: colors.white,
    borderRadius: radii.full,
  },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: colors.white, opacity: 0.4 },
  current: { opacity: 1 },
})
