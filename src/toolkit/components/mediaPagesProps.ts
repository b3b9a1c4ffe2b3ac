import type { Media } from '../media'

export interface MediaPagesProps {
  media: Media[]
  index: number
  onIndexChange: (index: number) => void
}
