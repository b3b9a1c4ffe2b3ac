import type { Seller } from '@/features/people/types'

export type StoreTab = 'about' | 'own' | 'store' | 'event' | 'feed' | 'deals' | 'jobs'

/**
 * The tabs of a store page, in their order. A premium member gives the name of one of them, which may be that of another:
 * so tabs are told apart by their kind.
 */
export function storeTabs({ store, isPremium, tab_id, tab_name }: Seller): { value: StoreTab; label: string }[] {
  return [
    ...(store.length ? [{ value: 'about' as const, label: 'About' }] : []),
    ...(isPremium && tab_id ? [{ value: 'own' as const, label: tab_name }] : []),
    { value: 'store', label: 'Store' },
    { value: 'event', label: 'Event' },
    { value: 'feed', label: 'Feed' },
    { value: 'deals', label: 'Deals' },
    { value: 'jobs', label: 'Jobs' },
  ]
}
