import { useEffect, useRef, useState } from 'react'
import { StyleSheet } from 'react-native'
import { alert, toast } from '@/core/signals/overlays'
import { underLoader } from '@/core/signals/underLoader'
import { askForCamera } from '@/platform/cameraAccess'
import { askForPhotos, confirmGallery, pickPhotos, pickVideo, type PickSource } from '@/platform/mediaPicker'
import { openSettings } from '@/platform/openSettings'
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
import { useCloseThen } from '../overlays/useCloseThen'
import { Icon } from '../text/Icon'
import { Text } from '../text/Text'

interface Options {
  /** How many more the form takes. */
  max: number
  /** How many more videos, for a form that takes any. They are picked one at a time. */
  maxVideos?: number
  /** For a single photo of which only a square is shown. Browsers have no window in which to choose it. */
  crops?: boolean
  onPick: (media: MediaItem[]) => void
}

const cameraReason = {
  title: 'Camera Permission',
  message: 'This app needs camera access to take pictures and videos',
  buttonPositive: 'OK',
  buttonNegative: 'Cancel',
  buttonNeutral: 'Ask Me Later',
}

/** For what has been refused, and can only be allowed there. */
const offerSettings = (text: string) =>
  toast(text, { duration: 5000, buttonText: 'Settings', onClose: (reason) => reason === 'user' && openSettings() })

async function mayUse(source: PickSource) {
  if (source === 'gallery') return true
  const access = await askForCamera(cameraReason).catch(() => 'denied')
  if (access === 'blocked') offerSettings(cameraReason.message)
  return access === 'granted'
}

/** No form can be sent before what was chosen is in it. */
const prepared = async <File,>(chosen: Promise<File>[]): Promise<File[]> =>
  chosen.length ? underLoader(Promise.all(chosen)) : []

const refuseGallery = () => {
  toast('A photo could not be loaded from your gallery. Please try again, or choose others.')
  return []
}
const refuseBrokenVideo = () => toast('This video could not be read. Please choose another one.')
const refuseLongVideo = () => alert('Sorry', 'Video duration must be less than 30 seconds')

/**
 * Lets people take or choose photos, and videos where the form takes them. `open` asks where from, once it has access to
 * the photos; `openAtOnce` doesn't ask for that. `takeSelfie` leaves no choice but the camera. `sheet` belongs somewhere on
 * the screen.
 */
export function usePhotoPicker({ max, maxVideos, crops, onPick }: Options) {
  const takesVideos = maxVideos !== undefined
  const isVideoFull = takesVideos && maxVideos <= 0
  const [shown, setShown] = useState<'sheet' | 'chooser'>()
  const close = () => setShown(undefined)
  const { closeThen, onClosed } = useCloseThen(close)
  const openAtOnce = () => setShown('sheet')

  // Choosing takes a while, in which the form may change and the window be closed.
  const latest = useRef({ max, onPick, shown })
  useEffect(() => void (latest.current = { max, onPick, shown }))

  const open = async () => {
    if (await askForPhotos()) openAtOnce()
    else offerSettings(AppMessages.photoAccessMessage)
  }

  /** The window stays open until something has been picked. */
  const add = (media: MediaItem[]) => {
    if (media.length === 0) return
    close()
    latest.current.onPick(media.slice(0, Math.max(0, latest.current.max)))
  }

  const takePhotos = async (from: PickSource) => {
    // A camera that fails is like one that was cancelled.
    const refuse = from === 'gallery' ? refuseGallery : () => []
    const chosen = max > 0 && (await mayUse(from)) ? await pickPhotos(from, max, crops).catch(refuse) : []
    const files = await prepared(chosen)
    const photos = files.filter((file) => file !== null)
    if (photos.length < files.length) toast('A photo could not be read. Please choose a JPEG or PNG.')
    add(photos.map(({ uri, name }) => ({ uri, name, video: false })))
  }

  const takeVideo = async (from: PickSource) => {
    // A phone's gallery looks into a video before it hands it over, and fails over a broken one.
    const chosen =
      max > 0 && (await mayUse(from)) && (await pickVideo(from, longestVideoSeconds).catch(refuseBrokenVideo))
    const [file] = await prepared(chosen || [])
    if (!file) return
    const { uri, name, duration = 0 } = file
    if (isVideoTooLong(duration))
      return latest.current.shown === 'chooser' ? closeThen(refuseLongVideo) : refuseLongVideo()
    const thumbnail = await underLoader(videoThumbnail(uri))
    if (thumbnail) add([{ uri, name, video: true, thumbnail }])
    else refuseBrokenVideo()
  }

  const openGallery = async () => {
    if (takesVideos) closeThen(() => setShown('chooser'))
    else if (await confirmGallery()) await takePhotos('gallery')
  }

  const sheet = (
    <>
      <BottomSheet visible={shown === 'sheet'} onClose={close} onClosed={onClosed} title="Capture / Select Images">
        <Row gap={16} align="start" padY={8}>
          <Source icon="camera" label="Camera" onPress={() => takePhotos('camera')} />
          {takesVideos && (
            <Source icon="video" label="Video" disabled={isVideoFull} onPress={() => takeVideo('camera')} />
          )}
          <Source icon="photo" label="Gallery" onPress={openGallery} />
        </Row>
        {takesVideos && (
          // Not every camera of Android stops by itself.
          <Text variant="note" color="secondary">
            Videos can be up to {longestVideoSeconds} seconds long.
          </Text>
        )}
      </BottomSheet>
      {takesVideos && (
        <Dialog
          title="Gallery"
          visible={shown === 'chooser'}
          onClose={() => closeThen(openAtOnce)}
          onCross={close}
          onClosed={onClosed}
        >
          <Column gap={12}>
            <AppButton label="Choose Photo" onPress={() => takePhotos('gallery')} />
            <AppButton
              label="Choose Video"
              kind="secondary"
              disabled={isVideoFull}
              onPress={() => takeVideo('gallery')}
            />
          </Column>
        </Dialog>
      )}
    </>
  )

  return { open, openAtOnce, takeSelfie: () => void takePhotos('selfie'), sheet }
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
