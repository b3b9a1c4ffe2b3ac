import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { useClosingGuard } from '../back/useClosingGuard'
import { colors, radii, shadows } from '../theme/tokens'
import { IconButton } from '../ui/buttons/IconButton'
import { Column, Row } from '../ui/layout/Box'
import { Text } from '../ui/text/Text'
import { BackgroundUploadActions } from './backgroundUpload'
import { sendUpload } from './sendUpload'

const { retryUploads, dropFailedUploads } = BackgroundUploadActions

/** Sends the waiting uploads one after the other while people go on using the app. */
function useUploads() {
  const upload = useAppSelector((state) => state.backgroundUpload.apiUploadData)
  const dispatch = useAppDispatch()

  useEffect(() => {
    if (!upload) return
    // A logout removes it, which aborts the request.
    const abort = new AbortController()
    void dispatch(sendUpload(upload, abort.signal))
    return () => abort.abort()
  }, [dispatch, upload])
}

/** The strip above all screens that shows the progress of an upload, and a retry button if it failed. */
export function BackGroundVideoUpload() {
  useUploads()
  const insets = useSafeAreaInsets()
  const dispatch = useAppDispatch()
  const { isUploading, uploadProgress, failed } = useAppSelector((state) => state.backgroundUpload)
  const isShown = isUploading || failed.length > 0
  // The files are gone with the page, and their record stays without them.
  useClosingGuard(isShown)

  if (!isShown) return null
  // The screens below leave room for the status bar too; the strip overlaps that room.
  const place = { paddingTop: insets.top, marginBottom: -insets.top }
  return (
    <Row gap={12} padX={16} ground="surface" style={[styles.strip, place]}>
      <Column fill gap={4} padY={6}>
        <Text variant="note" weight="semiBold">
          Posting
        </Text>
        <View
          accessible
          role="progressbar"
          accessibilityLabel="Posting"
          accessibilityValue={{ min: 0, max: 100, now: uploadProgress }}
          style={styles.track}
        >
          <View style={[styles.bar, { width: `${uploadProgress}%` }]} />
        </View>
      </Column>
      {isUploading ? (
        <Text variant="note" weight="semiBold" style={styles.percent}>
          {uploadProgress}%
        </Text>
      ) : (
        <>
          <IconButton icon="refresh" size={20} color="error" label="Retry" onPress={() => dispatch(retryUploads())} />
          <IconButton
            icon="x"
            size={20}
            color="secondary"
            label="Dismiss"
            onPress={() => dispatch(dropFailedUploads())}
          />
        </>
      )}
    </Row>
  )
}

const styles = StyleSheet.create({
  strip: { minHeight: 40, zIndex: 1, ...shadows.card },
  track: { height: 5, borderRadius: radii.full, backgroundColor: colors.skeleton, overflow: 'hidden' },
  bar: { height: 5, borderRadius: radii.full, backgroundColor: colors.good },
  percent: { minWidth: 32, textAlign: 'right', fontVariant: ['tabular-nums'] },
})
