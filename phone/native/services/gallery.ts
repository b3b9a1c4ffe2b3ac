/** The phone's photos and films: its camera, its gallery, and what the app makes of them. */
import { SharedObject } from '../../../node_modules/expo-modules-core/src/polyfill/CoreModule'
import { documentFolder, keepFile, pageAddress, readFile } from '../files'
import { phone } from '../phone'
import { isIos } from '../system'
import { viewOf } from '../View'
import { inSystemWindow } from '../views/windows'
import { askPermission, hasPermission, permissionFor } from './permissions'

interface Options {
  mediaTypes: string[]
  allowsEditing?: boolean
  allowsMultipleSelection?: boolean
  selectionLimit?: number
  videoMaxDuration?: number
}

/** The page's files stand for what lies in the gallery, or is taken now. */
function chooseFiles(accept: string, most: number) {
  const input = Object.assign(document.createElement('input'), { type: 'file', accept, multiple: most > 1 })
  return new Promise<File[]>((resolve) => {
    input.onchange = input.oncancel = () => resolve(Array.from(input.files ?? []).slice(0, most))
    input.click()
  })
}

const ending = (name: string) => name.slice(name.lastIndexOf('.') + 1).toLowerCase()

/** Its first image, or null if it isn't any film. */
function openFilm(uri: string) {
  const film = document.createElement('video')
  return new Promise<HTMLVideoElement | null>((resolve) => {
    film.onloadeddata = () => resolve(film)
    film.onerror = () => resolve(null)
    film.preload = 'auto'
    film.src = pageAddress(uri)
  })
}

/** Nobody looks into a photo before the app does: one that can't be read has no size. */
async function photoOf(file: File) {
  const uri = keepFile(file, ending(file.name))
  const picture = new Image()
  picture.src = pageAddress(uri)
  await picture.decode().catch(() => undefined)
  const [width, height] = [picture.naturalWidth, picture.naturalHeight]
  return { uri, type: 'image', width, height, fileName: file.name, fileSize: file.size, mimeType: file.type }
}

/** An iPhone's films are of QuickTime, whatever they were, and are cut where they would get too long. */
async function filmOf(file: File, longest: number) {
  const uri = keepFile(file, isIos ? 'mov' : 'mp4')
  const film = await openFilm(uri)
  if (!film) throw new Error(isIos ? 'Failed to read the video size' : 'Failed to extract metadata from video file')
  const { videoWidth: width, videoHeight: height, duration } = film
  const size = { width, height, duration: Math.min(duration, isIos ? longest : duration) * 1000 }
  return { uri, type: 'video', ...size, fileName: file.name, fileSize: file.size, mimeType: file.type }
}

let isOpen = false

async function pick(label: string, options: Options) {
  if (isOpen) {
    if (!isIos) return { canceled: true, assets: null }
    console.error(`An iPhone freezes here: "${label}" opens a second time, and the first can't be closed any more`)
  }
  const isFilm = options.mediaTypes.includes('videos')
  const most = options.allowsMultipleSelection ? options.selectionLimit || Infinity : 1
  isOpen = true
  const files = await inSystemWindow(label, () => chooseFiles(isFilm ? 'video/*' : 'image/*', most))
  isOpen = false
  if (!files.length) return { canceled: true, assets: null }
  const read = (file: File) => (isFilm ? filmOf(file, options.videoMaxDuration || Infinity) : photoOf(file))
  return { canceled: false, assets: await Promise.all(files.map(read)) }
}

const camera = permissionFor('camera')
const photos = permissionFor('photos', () => ({ accessPrivileges: phone.hasFewPhotos ? 'limited' : 'all' }))

let isOpening = false

/** A picture that the app is changing. */
class Context extends SharedObject<Record<never, never>> {
  constructor(
    private readonly uri: string,
    private readonly most: { maxWidth: number; maxHeight: number },
  ) {
    super()
  }
  async renderAsync() {
    // However small it gets, a phone may first hold all of it.
    if (isOpening) console.error('Large photos would fill the memory here: several are opened at once')
    isOpening = true
    try {
      const whole = await createImageBitmap(readFile(this.uri))
      const share = Math.min(1, this.most.maxWidth / whole.width, this.most.maxHeight / whole.height)
      const [resizeWidth, resizeHeight] = [whole.width, whole.height].map((side) => Math.round(side * share))
      return new DrawnPicture(await createImageBitmap(whole, { resizeWidth, resizeHeight, resizeQuality: 'high' }))
    } finally {
      isOpening = false
    }
  }
}

class DrawnPicture extends SharedObject<Record<never, never>> {
  constructor(private readonly drawn: ImageBitmap) {
    super()
  }
  async saveAsync({ compress = 1, format = 'jpeg' } = {}) {
    return keepPicture(this.drawn, `image/${format}`, compress)
  }
}

async function keepPicture(drawn: ImageBitmap | HTMLVideoElement | HTMLCanvasElement, type: string, quality: number) {
  const [width, height] =
    drawn instanceof HTMLVideoElement ? [drawn.videoWidth, drawn.videoHeight] : [drawn.width, drawn.height]
  const canvas = new OffscreenCanvas(width, height)
  canvas.getContext('2d')!.drawImage(drawn, 0, 0)
  const uri = keepFile(await canvas.convertToBlob({ type, quality }), type === 'image/png' ? 'png' : 'jpg')
  return { uri, width, height }
}

/** A picture in the gallery. People find it there, and flows among the page's downloads. */
class Asset extends SharedObject<Record<never, never>> {
  static async create(uri: string) {
    if (!(await hasPermission('photos'))) throw new Error('Missing permission to write to the photo library')
    const file = readFile(uri.startsWith('/') ? `file://${uri}` : uri)
    const link = document.createElement('a')
    Object.assign(link, { href: URL.createObjectURL(file), download: uri.split('/').at(-1) }).click()
    return new Asset()
  }
}

async function loads(address: string) {
  const picture = new Image()
  picture.src = address
  return picture.decode().then(
    () => true,
    () => false,
  )
}

export const expoModules = {
  ExpoImage: {
    // What the page has already, it doesn't ask for again.
    getCachePathAsync: async () => null,
    async prefetch(addresses: string[]) {
      if (addresses.includes('')) throw new Error('Must not be null or empty')
      return !(await Promise.all(addresses.map(loads))).includes(false)
    },
  },
  ExponentImagePicker: {
    getCameraPermissionsAsync: camera.get,
    requestCameraPermissionsAsync: camera.request,
    getMediaLibraryPermissionsAsync: photos.get,
    requestMediaLibraryPermissionsAsync: photos.request,
    async launchImageLibraryAsync(options: Options) {
      const chosen = await pick('the gallery', options)
      // It hands over all that was chosen, or nothing.
      if (!chosen.canceled && phone.isCloudAway) throw new Error('Failed to read picked image')
      return chosen
    },
    async launchCameraAsync(options: Options) {
      // Android's own part asks for it, an iPhone's doesn't.
      const isAllowed = await (isIos ? hasPermission : askPermission)('camera')
      if (!isAllowed) throw new Error('Missing camera or camera roll permission.')
      return pick('the camera', { ...options, allowsMultipleSelection: false })
    },
  },
  ExpoCamera: { getCameraPermissionsAsync: camera.get, requestCameraPermissionsAsync: camera.request },
  ExpoImageManipulator: {
    manipulate: (...asked: ConstructorParameters<typeof Context>) => new Context(...asked),
    Context,
    Image: DrawnPicture,
  },
  ExpoVideoThumbnails: {
    async getThumbnail(uri: string, { quality = 1 } = {}) {
      const film = await openFilm(uri)
      if (!film) throw new Error('Could not open the video.')
      return keepPicture(film, 'image/jpeg', quality)
    },
  },
  ExpoMediaLibraryNext: {
    Asset,
    getPermissionsAsync: photos.get,
    requestPermissionsAsync: photos.request,
    presentPermissionsPicker: async () => {},
  },
}

export const reactModules = {
  ...(isIos && {
    VideoTrim: {
      /** A cut that leaves nothing out only puts the same streams into another file. */
      async trim(uri: string, { outputExt }: { outputExt: string }) {
        if (!(await openFilm(uri))) throw new Error('The video could not be trimmed')
        return { outputPath: keepFile(readFile(uri), outputExt, documentFolder) }
      },
    },
  }),
  RNViewShot: {
    async captureRef(tag: number, { format, quality }: { format: string; quality: number }) {
      const { default: draw } = await import('html2canvas')
      const { element, props } = viewOf(tag)!
      // A phone may put what lies in a view beside it instead, where the picture misses it.
      const ignoreElements = (one: Element) => props.collapsable !== false && one.parentElement === element
      // The windows of the page are closed in its copy, which is drawn.
      const onclone = (copy: Document) =>
        copy.querySelectorAll<HTMLElement>('[popover]').forEach((window) => window.showPopover())
      const drawn = await draw(element, { scale: 3, logging: false, ignoreElements, onclone })
      const { uri } = await keepPicture(drawn, format === 'png' ? 'image/png' : 'image/jpeg', quality)
      return isIos ? uri.replace('file://', '') : uri
    },
  },
}
