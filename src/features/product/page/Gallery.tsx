import { useState } from 'react'
import type { Media } from '@/toolkit/rules/media'
import { AppImage } from '@/toolkit/ui/media/AppImage'
import { MediaCarousel } from '@/toolkit/ui/media/MediaCarousel'
import { MediaViewer } from '@/toolkit/ui/media/MediaViewer'

/** A product's pictures and videos. A tap opens the viewer at that one. */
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
