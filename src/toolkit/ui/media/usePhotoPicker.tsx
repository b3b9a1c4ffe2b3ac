import { useState } from 'react'
import { Linking, StyleSheet } from 'react-native'
import { MyPopUpClass, toast } from '@/core/signals/overlays'
import { underLoader } from '@/core/signals/underLoader'
import { askForPhotos, pickPhotos, pickVideo, type PickSource } from '@/platform/mediaPicker'
import { videoThumbnail } from '@/platform/videoThumbnail'
import { AppMessages } from '@/toolkit/rules/messages'
import type { IconName } from '@/toolkit/theme/icons'
import { colors, radii } from '@/toolkit/theme/tokens'
import type { NewMedia } from '@/toolkit/upload/mediaFields'
import { AppButton } from '../buttons/AppButton'
import { Touch } from '../buttons/Touch'
import { Column, Row } from '../layout/Box'
import { BottomSheet } from '../overlays/BottomSheet'
import { Dialog } from '../overlays/Dialog'
import { Icon } from '../text/Icon'
import { Text } from '../text/Text'

const longestVideo = 30

interface Options {
  /** How many more the form takes. */
  max: number
  /** Videos too, one at a time. */
  video?: boolean
  onPick: (media: NewMedia[]) => void
}

const openSettings = () => void Linking.openSettings().catch(() => undefined)

async function takeVideo(from: PickSource): Promise<NewMedia[]> {
  const file = await pickVideo(from, longestVideo)
  if (!file) return []
  // Phones round up what they cut.
  if (Math.floor(file.duration ?? 0) > longestVideo) {
    MyPopUpClass.alert('Sorry', 'Video duration must be less than 30 seconds', [{ text: 'OK' }])
    return []
  }
  const thumbnail = await underLoader(videoThumbnail(file.uri))
  return thumbnail ? [{ ...file, thumbnail }] : []
}

/**
 * Lets people take or choose photos, and videos where the form takes them. `open` asks where from; `sheet` belongs
 * somewhere on the screen.
 */
export function usePhotoPicker({ max, video = false, onPick }: Options) {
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
    const media = kind === 'photo' ? await pickPhotos(from, max) : await takeVideo(from)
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
          {video && <Source icon="video" label="Video" onPress={() => take('video', 'camera')} />}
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
            <AppButton label="Choose Video" kind="secondary" onPress={() => take('video', 'gallery')} />
          </Column>
        </Dialog>
      )}
    </>
  )

  return { open, sheet }
}

function Source({ icon, label, onPress }: { icon: IconName; label: string; onPress: () => void }) {
  return (
    <Touch label={label} onPress={onPress} style={styles.source}>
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
