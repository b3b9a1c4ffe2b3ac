import { productSetStatus } from './productStatus'

const { Approved, Reject, Sold, MarkedPending, MarkedAvailable, MarkedSold } = productSetStatus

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

/** The action that leads to each state. A listing that has run out is sold wherever its owner could say so. */
const actionFor = {
  [Sold]: 'Mark Sold',
  [MarkedPending]: 'Mark Pending',
  [MarkedAvailable]: 'Mark Available',
  [MarkedSold]: 'Mark Sold',
} as const

export type OwnersStatus = keyof typeof actionFor

/** Whether the owner may take a listing from one state to another. No way leads past the reviewer. */
export const mayBecome = (from: string, to: OwnersStatus) => ownerActions(from).includes(actionFor[to])
