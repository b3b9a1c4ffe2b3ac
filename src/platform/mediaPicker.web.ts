export type PickSource = 'camera' | 'gallery'

export interface PickedFile {
  uri: string
  name: string
  /** Length of a video, in seconds. */
  duration?: number
}

/** Photos are made small before they reach a form. */
const longestSide = 800
const quality = 0.35

/** People hand over single files here, so there is nothing to ask for. */
export const askForPhotos = async () => true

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
    if (from === 'camera') input.capture = 'environment'
    input.onchange = finish
    input.oncancel = finish
    document.body.append(input)
    input.click()
  })
}

async function makeSmall(file: File): Promise<PickedFile> {
  const photo = await createImageBitmap(file).catch(() => null)
  // What the browser can't draw goes as it is.
  if (!photo) return { uri: URL.createObjectURL(file), name: file.name }
  const scale = Math.min(1, longestSide / Math.max(photo.width, photo.height))
  const canvas = new OffscreenCanvas(Math.round(photo.width * scale), Math.round(photo.height * scale))
  const context = canvas.getContext('2d')
  if (context) {
    // A JPEG has no transparent parts.
    context.fillStyle = 'white'
    context.fillRect(0, 0, canvas.width, canvas.height)
    context.drawImage(photo, 0, 0, canvas.width, canvas.height)
  }
  const small = await canvas.convertToBlob({ type: 'image/jpeg', quality })
  return { uri: URL.createObjectURL(small), name: file.name.replace(/(\.\w+)?$/, '.jpg') }
}

function durationOf(uri: string): Promise<number> {
  return new Promise((resolve) => {
    const video = document.createElement('video')
    video.onloadedmetadata = () => resolve(video.duration)
    video.onerror = () => resolve(0)
    video.preload = 'metadata'
    video.src = uri
  })
}

/** One photo from the camera, or up to `max` from the gallery; none when people change their mind. */
export async function pickPhotos(from: PickSource, max: number): Promise<PickedFile[]> {
  const files = await chooseFiles(from, 'image/*', from === 'gallery' && max > 1)
  return Promise.all(files.slice(0, max).map(makeSmall))
}

export async function pickVideo(from: PickSource, _seconds: number): Promise<PickedFile | null> {
  const [file] = await chooseFiles(from, 'video/*', false)
  if (!file) return null
  const uri = URL.createObjectURL(file)
  return { uri, name: file.name, duration: await durationOf(uri) }
}
