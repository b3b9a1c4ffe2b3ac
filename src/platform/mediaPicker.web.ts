import type { PickedFile, PickSource } from './mediaPicker'
import { openVideo } from './openVideo'
import { scaledDown } from './scaledDown'
import { withoutPlace } from './withoutPlace'

/** Photos are scaled down to this size. */
const longestSide = 800

/** Browsers only give access to the files that the user picks. */
export const askForPhotos = async () => true
export const confirmGallery = async () => true

function chooseFiles(from: PickSource, accept: string, multiple: boolean): Promise<File[]> {
  return new Promise((resolve) => {
    const input = document.createElement('input')
    const finish = () => {
      input.remove()
      resolve(Array.from(input.files ?? []))
    }
    input.type = 'file'
    input.accept = accept
    input.multiple = multiple
    input.hidden = true
    // Browsers without a camera app of their own offer the files instead.
    if (from !== 'gallery') input.capture = from === 'selfie' ? 'user' : 'environment'
    input.onchange = finish
    input.oncancel = finish
    document.body.append(input)
    input.click()
  })
}

async function pickedPhoto(file: File): Promise<PickedFile | null> {
  const small = await scaledDown(file, longestSide)
  return small && { uri: URL.createObjectURL(small), name: file.name.replace(/(\.\w+)?$/, '.jpg') }
}

async function durationOf(uri: string): Promise<number> {
  const video = await openVideo(uri)
  if (!video || video.duration < Infinity) return video?.duration ?? 0
  // What a browser has recorded doesn't say how long it is. The browser finds out when it looks for the end.
  return new Promise((resolve) => {
    video.ondurationchange = () => video.duration < Infinity && resolve(video.duration)
    video.currentTime = Number.MAX_SAFE_INTEGER
  })
}

/**
 * Takes one photo with the camera, or picks up to `max` files. Resolves once they are chosen, each of them still being scaled
 * down. Empty if the user cancels. One that this browser can't read is null: most others couldn't show it either, such as a
 * HEIC file.
 */
export async function pickPhotos(from: PickSource, max: number): Promise<Promise<PickedFile | null>[]> {
  const files = await chooseFiles(from, 'image/*', from === 'gallery' && max > 1)
  return files.slice(0, max).map((file) => pickedPhoto(file).catch(() => null))
}

/** Like `pickPhotos`, for a single video. */
export async function pickVideo(from: PickSource, _seconds: number): Promise<Promise<PickedFile>[]> {
  const files = await chooseFiles(from, 'video/*', false)
  return files.map(async (file) => {
    // One that can't be read is refused like one that is broken.
    const uri = URL.createObjectURL(await withoutPlace(file).catch(() => new Blob()))
    return { uri, name: file.name, duration: await durationOf(uri) }
  })
}
