import { useEffect, useEffectEvent } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { toast } from '@/core/signals/overlays'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { colors, radii, shadows } from '../theme/tokens'
import { IconButton } from '../ui/buttons/IconButton'
import { Column, Row } from '../ui/layout/Box'
import { Text } from '../ui/text/Text'
import { BackgroundUploadActions, type UploadPostType, type UploadRecord } from './backgroundUpload'
import { uploadMedia } from './uploadMedia'

const { updateUploadPercentage, uploadAccepted, uploadFailed, retryUploads, dropFailedUploads } =
  BackgroundUploadActions

interface Props {
  /** Called when the server has the media, so that lists can reload. */
  onUploaded?: (type: UploadPostType) => void
}

/** Uploads the waiting records one after the other while people go on using the app. */
function useUploads(onUploaded: Props['onUploaded']) {
  const record = useAppSelector((state) => state.backgroundUpload.apiUploadData)
  const dispatch = useAppDispatch()

  const upload = useEffectEvent(async (record: UploadRecord, signal: AbortSignal) => {
    try {
      const accepted = await uploadMedia(record, signal, (percent) => dispatch(updateUploadPercentage(percent)))
      if (signal.aborted) return
      dispatch(accepted ? uploadAccepted() : uploadFailed())
      if (accepted) onUploaded?.(record.post_type)
    } catch (error) {
      if (signal.aborted) return
      dispatch(uploadFailed())
      toast(error instanceof Error ? error.message : String(error), { type: 'danger' })
    }
  })

  useEffect(() => {
    if (!record) return
    // A logout removes the record, which aborts its upload.
    const abort = new AbortController()
    void upload(record, abort.signal)
    return () => abort.abort()
  }, [record])
}

/** The strip above all screens that shows the progress of an upload, and a retry button if it failed. */
export function BackGroundVideoUpload({ onUploaded }: Props) {
  useUploads(onUploaded)
  const insets = useSafeAreaInsets()
  const dispatch = useAppDispatch()
  const { isUploading, uploadProgress, failed } = useAppSelector((state) => state.backgroundUpload)

  if (!isUploading && failed.length === 0) return null
  // The screens below leave room for the status bar too; the strip overlaps that room.
  const place = { paddingTop: insets.top, marginBottom: -insets.top }
  return (
    <Row gap={12} padX={16} ground="surface" style={[styles.strip, place]}>
      <Column fill gap={4} padY={6}>
        <Text variant="note" weight="semiBold">
          Posting
        </Text>
        <View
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
