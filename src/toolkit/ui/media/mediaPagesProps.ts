import type { Media } from '@/toolkit/rules/media'

/** How large a photo gets. It has no more to show than that. */
export const zoom = 2.5

export interface MediaPagesProps {
  media: Media[]
  index: number
  onIndexChange: (index: number) => void
}
