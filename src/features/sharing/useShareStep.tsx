import { useState } from 'react'
import { PostShareModal } from './sheet/PostShareModal'
import type { ItemToShare, ShareEnding } from './types'

type Follow = (item: ItemToShare) => void

/**
 * Lets the owner of an item choose its communities, its tab and who sees it, and pay where that costs something. Draw
 * `sheet` in the screen, and call `open`. One of the endings follows, once the sheet has closed; a single function stands
 * for all of them.
 *
 *     const share = useShareStep({ onShared: () => tellGoingLive('Deal') })
 *     share.open({ kind: 'deal', id, isNew: true })
 */
export function useShareStep(endings: Follow | { [Ending in ShareEnding]?: Follow }) {
  const [item, setItem] = useState<ItemToShare | null>(null)
  const sheet = item && (
    <PostShareModal
      item={item}
      onEnd={(ending) => {
        setItem(null)
        const follow = typeof endings === 'function' ? endings : endings[ending]
        follow?.(item)
      }}
    />
  )
  // While it closes or waits for a payment, the sheet stays with the item that it has.
  return { open: (next: ItemToShare) => setItem((shown) => shown ?? next), sheet }
}
