import { SharedObject } from '../../../node_modules/expo-modules-core/src/polyfill/CoreModule'
import { pageAddress } from '../files'
import type { Props } from '../View'
import { Box } from './Box'
import { inSystemWindow } from './windows'

type Status = 'idle' | 'loading' | 'readyToPlay' | 'error'

const players = new Map<number, VideoPlayer>()

/** `expo-video`'s player, which its view shows. */
export class VideoPlayer extends SharedObject<{ statusChange: (change: object) => void }> {
  readonly film = document.createElement('video')
  readonly __expo_shared_object_id__ = players.size + 1
  status: Status = 'idle'

  constructor(source: { uri: string } | null) {
    super()
    players.set(this.__expo_shared_object_id__, this)
    const { film } = this
    film.playsInline = true
    film.onloadstart = () => this.become('loading')
    film.oncanplay = () => this.become('readyToPlay')
    film.onerror = () => this.become('error', { message: film.error!.message })
    if (source) film.src = pageAddress(source.uri)
  }

  private become(status: Status, error?: object) {
    const oldStatus = this.status
    this.status = status
    if (status !== oldStatus) this.emit('statusChange', { status, oldStatus, error })
  }

  play() {
    // It is refused while there is nothing to play yet, or no longer.
    this.film.play().catch(() => undefined)
  }
  pause() {
    this.film.pause()
  }
  override release() {
    this.film.removeAttribute('src')
    this.film.load()
  }
}

export class VideoView extends Box {
  override update(props: Props, before: Props) {
    super.update(props, before)
    const player = players.get(props.player)
    if (!player) return
    const { film } = player
    film.controls = props.nativeControls !== false
    film.style.objectFit = props.contentFit ?? 'contain'
    if (film.parentElement !== this.element) this.element.replaceChildren(film)
    film.onfullscreenchange = () => void (document.fullscreenElement && this.fillScreen(film))
  }

  /** It does so in a window of the phone's own. */
  private async fillScreen(film: HTMLVideoElement) {
    this.emit('onFullscreenEnter')
    const left = () => new Promise((resolve) => film.addEventListener('fullscreenchange', resolve, { once: true }))
    await inSystemWindow('the film', left, { answersLast: true })
    this.emit('onFullscreenExit')
  }
}
