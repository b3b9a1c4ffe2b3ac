import { useState, type CSSProperties, type MouseEvent } from 'react'
import type { Media } from '@/toolkit/rules/media'
import { Pager } from '../layout/Pager'
import { zoom, type MediaPagesProps } from './mediaPagesProps'
import { VideoPage } from './VideoPage'

export const MediaPages = ({ media, index, onIndexChange }: MediaPagesProps) => (
  <Pager
    items={media}
    index={index}
    onIndexChange={onIndexChange}
    arrows
    renderItem={(one, place) =>
      one.video ? <VideoPage video={one} playing={place === index} /> : <Photo photo={one} number={place + 1} />
    }
  />
)

/** A double click zooms in on the point under the mouse, and out again. */
function Photo({ photo, number }: { photo: Media; number: number }) {
  const [isNear, setNear] = useState(false)

  const toggle = ({ currentTarget: frame, clientX, clientY }: MouseEvent<HTMLDivElement>) => {
    const { left, top } = frame.getBoundingClientRect()
    setNear(!isNear)
    requestAnimationFrame(() => frame.scrollTo((clientX - left) * (zoom - 1), (clientY - top) * (zoom - 1)))
  }

  const size = isNear ? `${100 * zoom}%` : '100%'
  return (
    <div onDoubleClick={toggle} style={{ ...frame, cursor: isNear ? 'zoom-out' : 'zoom-in' }}>
      <img
        src={photo.uri}
        alt={`Photo ${number}`}
        style={{ display: 'block', width: size, height: size, objectFit: 'contain' }}
      />
    </div>
  )
}

const frame: CSSProperties = { width: '100%', height: '100%', overflow: 'auto', touchAction: 'pan-x pan-y pinch-zoom' }
