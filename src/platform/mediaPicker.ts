import { ImageManipulator, SaveFormat } from 'expo-image-manipulator'
import * as ImagePicker from 'expo-image-picker'
import { presentPermissionsPicker } from 'expo-media-library'
import { ActionSheetIOS, Linking, Platform } from 'react-native'

export type PickSource = 'camera' | 'gallery'

export interface PickedFile {
  uri: string
  name: string
  /** Length of a video, in seconds. */
  duration?: number
}

/** Photos are made small before they reach a form. */
const longestSide = 800
const compress = 0.35

/** Asks for the photos where the phone wants it. Everybody but an iPhone opens its gallery without. */
export async function askForPhotos(): Promise<boolean> {
  return Platform.OS !== 'ios' || (await ImagePicker.requestMediaLibraryPermissionsAsync()).granted
}

const nameOf = (uri: string) => uri.slice(uri.lastIndexOf('/') + 1)

async function makeSmall({ uri, width, height }: ImagePicker.ImagePickerAsset): Promise<PickedFile> {
  const photo = ImageManipulator.manipulate(uri)
  if (Math.max(width, height) > longestSide)
    photo.resize(width > height ? { width: longestSide } : { height: longestSide })
  const small = await (await photo.renderAsync()).saveAsync({ compress, format: SaveFormat.JPEG })
  return { uri: small.uri, name: nameOf(small.uri) }
}

/** An iPhone lets people choose which photos the app may see, so it offers the way to change that. */
async function mayOpenGallery(): Promise<boolean> {
  if (Platform.OS !== 'ios') return true
  const { accessPrivileges } = await ImagePicker.getMediaLibraryPermissionsAsync()
  const isLimited = accessPrivileges === 'limited'
  const options = isLimited
    ? ['Cancel', 'From Selected Photos', 'Allow access to more photos', 'Go to Settings']
    : ['Cancel', 'Open Gallery', 'Go to Settings']
  const title = isLimited ? 'Go to Settings to allow access to all photos.' : undefined
  const choice = await new Promise<number>((resolve) =>
    ActionSheetIOS.showActionSheetWithOptions({ title, options, cancelButtonIndex: 0 }, resolve),
  )
  if (choice > 1) {
    const wantsMore = isLimited && choice === 2
    await (wantsMore ? presentPermissionsPicker(['photo', 'video']) : Linking.openSettings()).catch(() => undefined)
  }
  return choice === 1
}

async function pick(from: PickSource, options: ImagePicker.ImagePickerOptions) {
  if (from === 'camera') {
    const { granted } = await ImagePicker.requestCameraPermissionsAsync()
    return granted ? (await ImagePicker.launchCameraAsync(options)).assets : null
  }
  return (await mayOpenGallery()) ? (await ImagePicker.launchImageLibraryAsync(options)).assets : null
}

/** One photo from the camera, or up to `max` from the gallery; none when people change their mind. */
export async function pickPhotos(from: PickSource, max: number): Promise<PickedFile[]> {
  const photos = await pick(from, {
    mediaTypes: 'images',
    allowsMultipleSelection: from === 'gallery',
    selectionLimit: max,
    orderedSelection: true,
  })
  return Promise.all((photos ?? []).slice(0, max).map(makeSmall))
}

export async function pickVideo(from: PickSource, seconds: number): Promise<PickedFile | null> {
  const [video] =
    (await pick(from, {
      mediaTypes: 'videos',
      videoMaxDuration: seconds,
      videoExportPreset: ImagePicker.VideoExportPreset.MediumQuality,
    })) ?? []
  return video ? { uri: video.uri, name: nameOf(video.uri), duration: (video.duration ?? 0) / 1000 } : null
}
