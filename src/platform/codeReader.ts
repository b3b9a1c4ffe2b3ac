import { prepareZXingModule, purgeZXingModule, readBarcodes } from 'zxing-wasm/reader'
import readerFile from 'zxing-wasm/reader/zxing_reader.wasm'

/** Codes are read in a picture of this width at most. */
const readWidth = 800

/** By itself, the library would fetch its reader from a public address. */
const overrides = { locateFile: () => readerFile }

/** Browsers have no reader that can be relied on. This one has to be there before the camera starts. */
export async function prepareReader() {
  try {
    await prepareZXingModule({ overrides, fireImmediately: true })
  } catch (error) {
    purgeZXingModule() // It would remember the failure.
    throw error
  }
}

/** Gives a function that looks for a code in what a video shows now. */
export function eyeOn(video: HTMLVideoElement) {
  const canvas = document.createElement('canvas')
  const context = canvas.getContext('2d', { willReadFrequently: true })
  return async () => {
    if (!context || !video.videoWidth) return undefined
    canvas.width = Math.min(readWidth, video.videoWidth)
    canvas.height = Math.round((canvas.width * video.videoHeight) / video.videoWidth)
    context.drawImage(video, 0, 0, canvas.width, canvas.height)
    const picture = context.getImageData(0, 0, canvas.width, canvas.height)
    const [code] = await readBarcodes(picture, { formats: ['QRCode'], maxNumberOfSymbols: 1 })
    return code?.text
  }
}
