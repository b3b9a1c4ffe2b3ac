import { useIsFocused } from '@react-navigation/native'
import { useEffect } from 'react'
import { Animated, StyleSheet } from 'react-native'
import { setBannerImage } from '@/core/session/settingsSlice'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { needsPlace } from '@/features/accounts/useLocationGate'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { AppImage } from '@/toolkit/ui/media/AppImage'
import { Overlay } from '@/toolkit/ui/overlays/Overlay'
import { Text } from '@/toolkit/ui/text/Text'
import { getStartPage } from '../requests'
import { setStartPageOpened } from './offlineSettingsSlice'

/** A full-screen picture that is shown until the user closes it. Waits until the user has been asked for a place. */
export function StartPage() {
  const dispatch = useAppDispatch()
  const isFocused = useIsFocused()
  const isDue = useAppSelector((state) => !state.offlineSettings.start_page_opened && !needsPlace(state))
  const image = useAppSelector((state) => state.settings.bannerImage)
  const isMissing = isFocused && isDue && image === null

  useEffect(() => {
    if (isMissing) void getStartPage().then(({ data }) => dispatch(setBannerImage(data?.image || null)))
  }, [dispatch, isMissing])

  const close = () => dispatch(setStartPageOpened())
  return (
    <Overlay visible={isFocused && isDue && image !== null} onClose={close} label="Welcome">
      {(progress) => (
        <Animated.View style={[styles.page, { opacity: progress }]}>
          <Touch label="Close" onPress={close} style={styles.page}>
            <AppImage source={image} fit="contain" fallback={<NotLoaded />} bare style={styles.picture} />
          </Touch>
        </Animated.View>
      )}
    </Overlay>
  )
}

const NotLoaded = () => (
  <Text variant="heading" color="white" align="center">
    {'IMAGE NOT LOADED\nPRESS ANYWHERE TO CLOSE'}
  </Text>
)

const styles = StyleSheet.create({
  page: { flex: 1 },
  picture: { flex: 1 },
})
