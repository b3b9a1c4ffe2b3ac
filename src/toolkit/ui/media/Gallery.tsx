import { useState } from 'react'
import type { Media } from '@/toolkit/rules/media'
import { AppImage } from './AppImage'
import { MediaCarousel } from './MediaCarousel'
import { MediaViewer } from './MediaViewer'

/** The pictures and videos at the top of a record's page. A tap opens the viewer at that one. */
export function Gallery({ media, height, dotsAbove }: { media: Media[]; height: number; dotsAbove?: number }) {
  const [viewed, setViewed] = useState<number>()
  if (!media.length) return <AppImage source={null} style={{ height }} />

  return (
    <>
      <MediaCarousel media={media} height={height} dotsAbove={dotsAbove} onPress={setViewed} />
      {viewed !== undefined && <MediaViewer media={media} index={viewed} onClosed={() => setViewed(undefined)} />}
    </>
  )
}
