import { constTypes } from '@/toolkit/rules/vocabulary'

const { Approved, Reject, Sold, MarkedPending, MarkedAvailable, MarkedSold } = constTypes.productSetStatus

/** The actions for an approved or rejected listing, each with the states in which it is hidden. */
const hiddenWhen = {
  'Mark Pending': [Reject, MarkedPending],
  'Mark Sold': [Reject, Sold, MarkedSold],
  'Mark Available': [Reject, Approved, MarkedAvailable],
  'Delete Listing': [],
} satisfies Record<string, string[]>

export type OwnerAction = 'Edit' | keyof typeof hiddenWhen

/** The actions that the owner of a listing has. Until it is reviewed, it can only be edited. */
export function ownerActions(status: string | null | undefined): OwnerAction[] {
  if (!(parseInt(status ?? '') >= 1)) return ['Edit']
  const actions = Object.keys(hiddenWhen) as (keyof typeof hiddenWhen)[]
  return [
    'Edit',
    ...actions.filter((action) => !(hiddenWhen[action] as (string | null | undefined)[]).includes(status)),
  ]
}
