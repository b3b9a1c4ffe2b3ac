import type { Community, ShareRecord } from '../types'

/** What is lit and ticked in the share sheet. */
export interface ShareChoice {
  membersOnly: boolean
  /** The ids of the communities that cost nothing. */
  free: readonly string[]
  /** The one paid community. It has a `fee` unless the item is in it already. */
  paid?: { id: string; fee?: { name: string; price: string } }
  tabId?: string
  /** The item is in some community on the server, or may be. */
  hasShares: boolean
}

export const choiceForNewItem: ShareChoice = { membersOnly: true, free: [], hasShares: false }

/** A community that the user has left has no row to untick: the item leaves it with the next choice. */
export function choiceFromShares(shares: readonly ShareRecord[], joined: readonly { id: string }[]): ShareChoice {
  const shown = shares.filter((share) => joined.some(({ id }) => id === share.community_id))
  const paid = shown.find(({ is_paid }) => is_paid === '1')
  return {
    membersOnly: shares[0]?.is_selected_community === '1',
    free: shown.filter((share) => share !== paid).map(({ community_id }) => community_id),
    paid: paid && { id: paid.community_id },
    hasShares: shares.length > 0,
  }
}

/** The paid one comes last. */
export const chosenIds = ({ free, paid }: ShareChoice) => (paid ? [...free, paid.id] : free)

/** Ticks a community, or takes its tick away. A paid one takes the place of the other paid one. */
export function toggleCommunity(choice: ShareChoice, community: Community): ShareChoice {
  const { id, name, fee } = community
  if (choice.paid?.id === id) return { ...choice, paid: undefined }
  if (choice.free.includes(id)) return { ...choice, free: choice.free.filter((one) => one !== id) }
  if (fee !== null) return { ...choice, paid: { id, fee: { name, price: fee } } }
  return { ...choice, free: [...choice.free, id] }
}

/** Takes away the ticks that have lost their row, since nobody could untick them, and asks for the fee of today. */
export function renewChoice(choice: ShareChoice, joined: readonly Community[]): ShareChoice {
  const rowOf = (id: string) => joined.find((one) => one.id === id)
  const free = choice.free.filter(rowOf)
  const row = choice.paid && rowOf(choice.paid.id)
  if (row && choice.paid?.fee) return toggleCommunity({ ...choice, free, paid: undefined }, row)
  return { ...choice, free, paid: row && choice.paid }
}

/** Without a tick there is something to tell only when an item leaves its communities, to be for everyone. */
export const changesCommunities = (choice: ShareChoice) =>
  chosenIds(choice).length > 0 || (choice.hasShares && !choice.membersOnly)
