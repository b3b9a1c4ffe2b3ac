import { useState } from 'react'
import { PostShareModal } from './sheet/PostShareModal'
import type { ItemToShare, ShareEnding } from './types'

/**
 * Lets the owner of an item choose its communities, its tab and who sees it, and pay where that costs something. Draw
 * `sheet` in the screen, and call `open`. One of the endings follows, once the sheet has closed.
 *
 *     const share = useShareStep({ onShared: () => toast('Your Deal will go live shortly.') })
 *     share.open({ kind: 'deal', id, isNew: true })
 */
export function useShareStep(endings: { [Ending in ShareEnding]?: (item: ItemToShare) => void }) {
  const [item, setItem] = useState<ItemToShare | null>(null)
  const sheet = item && (
    <PostShareModal
      item={item}
      onEnd={(ending) => {
        setItem(null)
        endings[ending]?.(item)
      }}
    />
  )
  // While it closes or waits for a payment, the sheet stays with the item that it has.
  return { open: (next: ItemToShare) => setItem((shown) => shown ?? next), sheet }
}
