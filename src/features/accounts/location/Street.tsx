import { useWindowDimensions } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { AppImages } from '@/toolkit/theme/images'
import { edge } from '@/toolkit/theme/tokens'
import { Column } from '@/toolkit/ui/layout/Box'
import { AppImage } from '@/toolkit/ui/media/AppImage'
import { Logo } from '../components/Logo'

/** What the location form needs of the screen's height, with its header and its bar. */
const formHeight = 400
const aspectRatio = 0.9
/** How high the roofs reach, as a part of the picture's width. */
const houses = 0.38

/** The logo in the sky over a street. It takes the room that the form leaves, and loses sky first. */
export function Street() {
  const window = useWindowDimensions()
  const { top, bottom } = useSafeAreaInsets()
  const height = Math.max(168, Math.min(window.width / aspectRatio, window.height - top - bottom - formHeight))
  return (
    <Column align="center" style={{ height, marginTop: -edge, marginHorizontal: -edge, overflow: 'hidden' }}>
      <AppImage source={AppImages.street} style={{ position: 'absolute', bottom: 0, width: '100%', aspectRatio }} />
      <Column justify="center" style={{ height: height - window.width * houses }}>
        <Logo />
      </Column>
    </Column>
  )
}
