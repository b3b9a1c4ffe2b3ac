import { shareLink } from '@/toolkit/outside/openLinks'
import type { Color } from '@/toolkit/theme/tokens'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { Row } from '@/toolkit/ui/layout/Box'
import { useSaved } from './useSaved'

interface Props {
  productId: string
  /** Tells screen readers which product it is, where a list has the same heart in each row. */
  about?: string
  link?: string | null
  hideShare?: boolean
  hideLike?: boolean
  /** Of the empty heart. */
  color?: Color
}

/** A button that shares a product's link, and a heart that puts it on the wishlist. */
export function ShareAndLike({ productId, about, link, hideShare, hideLike, color }: Props) {
  const saveButton = useSaved(productId, about)

  return (
    <Row gap={24}>
      {!hideShare && <IconButton icon="share-3" label="Share" onPress={() => void shareLink(link)} />}
      {!hideLike && <IconButton icon="heart" {...saveButton} color={saveButton.filled ? 'error' : color} />}
    </Row>
  )
}
