import { File } from 'expo-file-system'
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator'
import * as ImagePicker from 'expo-image-picker'
import { presentPermissionsPicker } from 'expo-media-library'
import { ActionSheetIOS, Linking, Platform } from 'react-native'
import { videoAsMp4 } from './videoAsMp4'
import { phoneWindow } from './windows'
import { pieceWithoutPlace } from './withoutPlace'

/** A selfie is taken with the camera on the phone's front. */
export type PickSource = 'camera' | 'selfie' | 'gallery'

export interface PickedFile {
  uri: string
  name: string
  /** Length of a video, in seconds. */
  duration?: number
}

/** Photos are scaled down and compressed to this size and quality. */
const longestSide = 800
const compress = 0.35

/** Asks for access to the photos. Only iOS requires it. */
export async function askForPhotos(): Promise<boolean> {
  return Platform.OS !== 'ios' || (await ImagePicker.requestMediaLibraryPermissionsAsync()).granted
}

const nameOf = (uri: string) => uri.slice(uri.lastIndexOf('/') + 1)

/** Deletes the phone's copy of a whole photo, which would stay. Any other address is the photo itself. */
async function dropCopy(uri: string) {
  if (uri.startsWith('file:')) new File(uri).delete()
}

async function scaleDown({ uri }: ImagePicker.ImagePickerAsset): Promise<PickedFile> {
  const photo = ImageManipulator.manipulate(uri, { maxWidth: longestSide, maxHeight: longestSide })
  const file = await (await photo.renderAsync()).saveAsync({ compress, format: SaveFormat.JPEG })
  // Should that fail, the photo is good all the same.
  await dropCopy(uri).catch(() => undefined)
  return { uri: file.uri, name: nameOf(file.uri) }
}

/** On iOS, first offers to change which photos the app can access. Resolves with whether to open the gallery. */
export async function confirmGallery(): Promise<boolean> {
  if (Platform.OS !== 'ios') return true
  const { accessPrivileges } = await ImagePicker.getMediaLibraryPermissionsAsync()
  const isLimited = accessPrivileges === 'limited'
  const options = isLimited
    ? ['Cancel', 'From Selected Photos', 'Allow access to more photos', 'Go to Settings']
    : ['Cancel', 'Open Gallery', 'Go to Settings']
  const title = isLimited ? 'Go to Settings to allow access to all photos.' : undefined
  const ask = () =>
    new Promise<number>((resolve) =>
      ActionSheetIOS.showActionSheetWithOptions({ title, options, cancelButtonIndex: 0 }, resolve),
    )
  const choice = (await phoneWindow(ask, { answersLast: true })) ?? 0
  if (choice > 1) {
    const choosePhotos = () => presentPermissionsPicker(['photo', 'video'])
    const wantsMore = isLimited && choice === 2
    await (wantsMore ? phoneWindow(choosePhotos) : Linking.openSettings()).catch(() => undefined)
  }
  return choice === 1
}

/** The camera opens only after `askForCamera`. */
async function pick(from: PickSource, options: ImagePicker.ImagePickerOptions) {
  if (from === 'gallery') return (await phoneWindow(() => ImagePicker.launchImageLibraryAsync(options)))?.assets
  const { front, back } = ImagePicker.CameraType
  const cameraType = from === 'selfie' ? front : back
  return (await phoneWindow(() => ImagePicker.launchCameraAsync({ ...options, cameraType })))?.assets
}

/**
 * Takes one photo with the camera, or picks up to `max` from the gallery. Resolves once they are chosen, each of them still
 * being scaled down. Empty if the user cancels; one that can't be read is null. It rejects if the phone can't get one of them
 * from the cloud: then it hands over none. With `crops`, the phone lets people choose a square of a single one.
 */
export async function pickPhotos(from: PickSource, max: number, crops = false): Promise<Promise<PickedFile | null>[]> {
  const photos = await pick(from, {
    mediaTypes: 'images',
    allowsEditing: crops,
    aspect: [1, 1],
    allowsMultipleSelection: from === 'gallery' && !crops,
    selectionLimit: max,
    orderedSelection: true,
  })
  // One after the other: a large one may first take its full size in memory, and several would end the app.
  let last: Promise<PickedFile | null> = Promise.resolve(null)
  return (photos ?? []).slice(0, max).map((photo) => (last = last.then(() => scaleDown(photo)).catch(() => null)))
}

/** Takes out of a film where it was taken: Android's camera notes that, for apps that may know the place. */
async function forgetPlace(uri: string) {
  const film = new File(uri).open()
  const piece = await pieceWithoutPlace(film.size ?? 0, async (start, end) => {
    film.offset = start
    return film.readBytes(end - start)
  })
  if (piece) {
    film.offset = piece.start
    await film.writeBytes(piece.bytes)
  }
  film.close()
}

/** Like `pickPhotos`, for a single video. */
export async function pickVideo(from: PickSource, seconds: number): Promise<Promise<PickedFile>[]> {
  const videos = await pick(from, {
    mediaTypes: 'videos',
    videoMaxDuration: seconds,
    // iOS then offers to shorten a longer video. Without it, its gallery ignores the limit.
    allowsEditing: from === 'gallery',
    videoQuality: ImagePicker.UIImagePickerControllerQualityType.Medium,
    videoExportPreset: ImagePicker.VideoExportPreset.MediumQuality,
  })
  return (videos ?? []).slice(0, 1).map(async (video) => {
    // It is a copy: the one in the gallery keeps its place. Should that fail, people can post it all the same.
    await forgetPlace(video.uri).catch(() => undefined)
    const uri = await videoAsMp4(video.uri, video.duration || seconds * 1000)
    return { uri, name: nameOf(uri), duration: (video.duration ?? 0) / 1000 }
  })
}
