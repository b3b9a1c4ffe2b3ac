import { ListenerNames } from '@/core/signals/channels'
import { emit, listen } from '@/core/signals/eventBus'
import type { Media } from '@/toolkit/rules/media'
import { hosted } from '../overlays/hosted'
import { MediaViewer } from './MediaViewer'

const { OPEN_IMAGE_VIEWER, EXTRA_OPEN, EXTRA_CLOSE } = ListenerNames.IMAGE_VIEWER_LISTENER

declare module '@/core/signals/channels' {
  interface Payloads {
    [OPEN_IMAGE_VIEWER]: { photos: (string | { uri?: string })[]; index?: number }
  }
}

const viewers = hosted<{ media: Media[]; index: number }>()

listen(OPEN_IMAGE_VIEWER, ({ photos, index = 0 }) => {
  if (photos.length === 0) return
  // Hides the sheet that opened the viewer until the viewer closes.
  emit(EXTRA_CLOSE)
  viewers.show({
    media: photos.map((photo) => ({ uri: (typeof photo === 'string' ? photo : photo.uri) ?? '', video: false })),
    index,
  })
})

function close() {
  emit(EXTRA_OPEN)
  viewers.show(null)
}

/** Shows the photos that a signal on the event bus brings, over everything else. */
export function MyImageViewer({ active = true }: { active?: boolean }) {
  const shown = viewers.useHost(active)
  return shown && <MediaViewer {...shown} onClosed={close} />
}
