import { eyeOn, prepareReader } from '@/platform/codeReader'
import { Box } from './Box'

/** Milliseconds between two looks at the picture. */
const pause = 200

/** `expo-camera`, which reads codes in what the page's camera sees. */
export class Camera extends Box {
  private readonly film = document.createElement('video')
  private isGone = false

  override placed() {
    this.film.muted = true
    this.film.autoplay = true
    this.element.append(this.film)
    this.watch().catch(({ message }: Error) => this.emit('onMountError', { message }))
  }

  private async watch() {
    await prepareReader()
    const stream = await navigator.mediaDevices.getUserMedia({ video: { width: { ideal: 1280 } } })
    this.film.srcObject = stream
    this.emit('onCameraReady')
    const look = eyeOn(this.film)
    while (!this.isGone) {
      const data = await look()
      if (data && !this.isGone) this.emit('onBarcodeScanned', { type: 'qr', data, raw: data })
      await new Promise((resolve) => setTimeout(resolve, pause))
    }
    stream.getTracks().forEach((track) => track.stop())
  }

  override removed() {
    super.removed()
    this.isGone = true
  }
}
