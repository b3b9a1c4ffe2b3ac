import { eyeOn, prepareReader } from '@/platform/codeReader'
import { pause } from '../pause'
import { hasPermission } from '../services/permissions'
import { Box } from './Box'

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
    if (!(await hasPermission('camera'))) throw new Error('Camera permissions not granted.')
    await prepareReader()
    const stream = await navigator.mediaDevices.getUserMedia({ video: { width: { ideal: 1280 } } })
    this.film.srcObject = stream
    this.emit('onCameraReady')
    const look = eyeOn(this.film)
    while (!this.isGone) {
      const data = await look()
      if (data && !this.isGone) this.emit('onBarcodeScanned', { type: 'qr', data, raw: data })
      await pause(200)
    }
    stream.getTracks().forEach((track) => track.stop())
  }

  override removed() {
    super.removed()
    this.isGone = true
  }
}
