import { shareLink } from '@/toolkit/outside/openLinks'
import type { Color } from '@/toolkit/theme/tokens'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { Row } from '@/toolkit/ui/layout/Box'
import { useSaved } from './useSaved'

interface Props {
  productId: string
  link?: string | null
  hideShare?: boolean
  hideLike?: boolean
  /** Of the empty heart. */
  color?: Color
}

/** A button that shares a product's link, and a heart that puts it on the wishlist. */
export function ShareAndLike({ productId, link, hideShare, hideLike, color }: Props) {
  const saveButton = useSaved(productId)

  return (
    <Row gap={24}>
      {!hideShare && <IconButton icon="share-3" label="Share" onPress={() => void shareLink(link)} />}
      {!hideLike && <IconButton icon="heart" {...saveButton} color={saveButton.filled ? 'error' : color} />}
    </Row>
  )
}
