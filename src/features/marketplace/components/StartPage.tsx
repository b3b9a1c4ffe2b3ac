import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import { Modal, StyleSheet } from 'react-native'
import { useAppDispatch, useAppSelector } from '@/core/hooks'
import { setBannerImage } from '@/core/settingsSlice'
import { AppImage } from '@/toolkit/components/AppImage'
import { Touch } from '@/toolkit/components/Touch'
import { colors } from '@/toolkit/theme'
import { setStartPageOpened } from '../offlineSettingsSlice'
import { getStartPage } from '../requests'

/** The picture that greets people until they have closed it once. */
export function StartPage() {
  const dispatch = useAppDispatch()
  const isDone = useAppSelector((state) => state.offlineSettings.start_page_opened)
  const image = useAppSelector((state) => state.settings.bannerImage)
  const isAsked = isDone || image !== null

  useFocusEffect(
    useCallback(() => {
      if (!isAsked) void getStartPage().then(({ data }) => dispatch(setBannerImage(data?.image || null)))
    }, [dispatch, isAsked]),
  )

  const close = () => dispatch(setStartPageOpened())
  return (
    <Modal visible={!isDone && image !== null} transparent animationType="fade" onRequestClose={close}>
      <Touch label="Close" onPress={close} style={styles.page}>
        <AppImage uri={image} fit="contain" style={styles.picture} />
      </Touch>
    </Modal>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.surface },
  picture: { flex: 1, backgroundColor: colors.surface },
})
