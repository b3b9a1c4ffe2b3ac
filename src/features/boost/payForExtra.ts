import { awaitScreen } from '@/features/payments/awaitScreen'
import type { Amount } from '@/features/payments/types'
import { twoDecimals } from '@/toolkit/rules/money'

type Extra = { name: string; price: Amount } & (
  | {
      kind: 'category'
      /** The title of the listing, event, job or community that is being saved. */
      title?: string
      /** The category and those below it that were chosen. Without it, the name is shown. */
      path?: readonly (string | undefined)[]
    }
  | { kind: 'community' }
)

/**
 * Asks how the person pays for a paid category, or for a share into a paid community. Answers with the means, or with
 * nothing if they go back. Nothing is charged yet: the caller sends its own request, declared with `once`.
 */
export function payForExtra(extra: Extra) {
  const fee = { label: extra.name, price: twoDecimals(extra.price) }
  if (extra.kind === 'community') return awaitScreen('Boost', { isFrom: 'communityListing', ...fee })
  const categoryPath = extra.path?.filter(Boolean).join(' / ')
  return awaitScreen('Boost', { isFrom: 'categoryListing', ...fee, ListingTitle: extra.title, categoryPath })
}
