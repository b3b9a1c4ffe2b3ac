import type { Media } from '@/toolkit/rules/media'
import { radii } from '@/toolkit/theme/tokens'
import { MediaStill } from '@/toolkit/ui/media/MediaStill'

interface Props {
  /** A product's `media`, or `mediaOf` an offer or order. */
  media: readonly Media[]
  size?: number
  /** For one that isn't square. */
  height?: number
}

/** The first picture of a product. A video shows its still under a play mark. */
export const ProductThumb = ({ media: [first], size = 64, height = size }: Props) => (
  <MediaStill media={first} mark={28} style={{ width: size, height, borderRadius: radii.field }} />
)
