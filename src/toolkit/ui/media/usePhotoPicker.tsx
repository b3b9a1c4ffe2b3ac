import { useState } from 'react'
import { Linking, StyleSheet } from 'react-native'
import { MyPopUpClass, toast } from '@/core/signals/overlays'
import { underLoader } from '@/core/signals/underLoader'
import { askForPhotos, pickPhotos, pickVideo, type PickSource } from '@/platform/mediaPicker'
import { videoThumbnail } from '@/platform/videoThumbnail'
import { isVideoTooLong, longestVideoSeconds } from '@/toolkit/rules/media'
import { AppMessages } from '@/toolkit/rules/messages'
import type { IconName } from '@/toolkit/theme/icons'
import { colors, radii } from '@/toolkit/theme/tokens'
import type { MediaItem } from '@/toolkit/upload/types'
import { AppButton } from '../buttons/AppButton'
import { Touch } from '../buttons/Touch'
import { Column, Row } from '../layout/Box'
import { BottomSheet } from '../overlays/BottomSheet'
import { Dialog } from '../overlays/Dialog'
import { Icon } from '../text/Icon'
import { Text } from '../text/Text'

interface Options {
  /** How many more the form takes. */
  max: number
  /** How many more videos, for a form that takes any. They are picked one at a time. */
  maxVideos?: number
  onPick: (media: MediaItem[]) => void
}

const openSettings = () => void Linking.openSettings().catch(() => undefined)

async function takeVideo(from: PickSource): Promise<MediaItem[]> {
  const file = await pickVideo(from, longestVideoSeconds)
  if (!file) return []
  const { uri, name, duration = 0 } = file
  if (isVideoTooLong(duration)) {
    MyPopUpClass.alert('Sorry', 'Video duration must be less than 30 seconds', [{ text: 'OK' }])
    return []
  }
  const thumbnail = await underLoader(videoThumbnail(uri))
  return thumbnail ? [{ uri, name, video: true, thumbnail }] : []
}

const takePhotos = async (from: PickSource, max: number): Promise<MediaItem[]> =>
  (await pickPhotos(from, max)).map(({ uri, name }) => ({ uri, name, video: false }))

/**
 * Lets people take or choose photos, and videos where the form takes them. `open` asks where from; `sheet` belongs
 * somewhere on the screen.
 */
export function usePhotoPicker({ max, maxVideos, onPick }: Options) {
  const video = maxVideos !== undefined
  const isVideoFull = video && maxVideos <= 0
  const [isOpen, setOpen] = useState(false)
  const [isChoosingKind, setChoosingKind] = useState(false)

  const open = async () => {
    if (await askForPhotos()) return setOpen(true)
    toast(AppMessages.photoAccessMessage, {
      duration: 5000,
      buttonText: 'Settings',
      onClose: (reason) => reason === 'user' && openSettings(),
    })
  }

  /** The sheet stays open until something has been picked. */
  const take = async (kind: 'photo' | 'video', from: PickSource) => {
    if (max <= 0) return
    // A picker that fails is like one that was cancelled.
    const media = await (kind === 'photo' ? takePhotos(from, max) : takeVideo(from)).catch(() => [])
    if (media.length === 0) return
    setOpen(false)
    setChoosingKind(false)
    onPick(media)
  }

  const sheet = (
    <>
      <BottomSheet visible={isOpen} onClose={() => setOpen(false)} title="Capture / Select Images">
        <Row gap={16} align="start" padY={8}>
          <Source icon="camera" label="Camera" onPress={() => take('photo', 'camera')} />
          {video && (
            <Source icon="video" label="Video" disabled={isVideoFull} onPress={() => take('video', 'camera')} />
          )}
          <Source
            icon="photo"
            label="Gallery"
            onPress={() => (video ? setChoosingKind(true) : take('photo', 'gallery'))}
          />
        </Row>
      </BottomSheet>
      {video && (
        <Dialog visible={isChoosingKind} onClose={() => setChoosingKind(false)} title="Gallery">
          <Column gap={12}>
            <AppButton label="Choose Photo" onPress={() => take('photo', 'gallery')} />
            <AppButton
              label="Choose Video"
              kind="secondary"
              disabled={isVideoFull}
              onPress={() => take('video', 'gallery')}
            />
          </Column>
        </Dialog>
      )}
    </>
  )

  return { open, sheet }
}

interface SourceProps {
  icon: IconName
  label: string
  disabled?: boolean
  onPress: () => void
}

function Source({ icon, label, disabled, onPress }: SourceProps) {
  return (
    <Touch label={label} disabled={disabled} onPress={onPress} style={[styles.source, disabled && { opacity: 0.4 }]}>
      <Row justify="center" style={styles.tile}>
        <Icon name={icon} color="action" />
      </Row>
      <Text>{label}</Text>
    </Touch>
  )
}

const styles = StyleSheet.create({
  source: { alignItems: 'center', gap: 8, minWidth: 72 },
  tile: { width: 64, height: 64, borderRadius: radii.field, backgroundColor: colors.chosen },
})
