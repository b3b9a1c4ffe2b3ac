import type { Media } from '@/toolkit/rules/media'

export interface MediaPagesProps {
  media: Media[]
  index: number
  onIndexChange: (index: number) => void
}
