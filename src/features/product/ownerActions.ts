import { constTypes } from '@/toolkit/vocabulary'

const { Approved, Reject, Sold, MarkedPending, MarkedAvailable, MarkedSold } = constTypes.productSetStatus

/** What an owner does to a reviewed listing, and the states in which it isn't offered. */
const hiddenWhen = {
  'Mark Pending': [Reject, MarkedPending],
  'Mark Sold': [Reject, Sold, MarkedSold],
  'Mark Available': [Reject, Approved, MarkedAvailable],
  'Delete Listing': [],
} satisfies Record<string, string[]>

export type OwnerAction = 'Edit' | keyof typeof hiddenWhen

/** A listing that awaits its review can only be edited. */
export function ownerActions(status: string | null | undefined): OwnerAction[] {
  if (!(parseInt(status ?? '') >= 1)) return ['Edit']
  const actions = Object.keys(hiddenWhen) as (keyof typeof hiddenWhen)[]
  return [
    'Edit',
    ...actions.filter((action) => !(hiddenWhen[action] as (string | null | undefined)[]).includes(status)),
  ]
}
