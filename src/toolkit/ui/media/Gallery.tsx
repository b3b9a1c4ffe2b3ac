import { useState } from 'react'
import { AppImage } from './AppImage'
import { MediaCarousel, type MediaCarouselProps } from './MediaCarousel'
import { MediaViewer } from './MediaViewer'

/** The pictures and videos at the top of a record's page. A tap opens the viewer at that one. */
export function Gallery({ media, height, ...look }: Omit<MediaCarouselProps, 'onPress'>) {
  const [viewed, setViewed] = useState<number>()
  if (!media.length) return <AppImage source={null} style={{ height }} />

  return (
    <>
      <MediaCarousel media={media} height={height} {...look} onPress={setViewed} />
      {viewed !== undefined && <MediaViewer media={media} index={viewed} onClosed={() => setViewed(undefined)} />}
    </>
  )
}
