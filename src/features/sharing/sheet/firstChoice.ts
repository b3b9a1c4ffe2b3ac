import { foundNothing, type Outcome } from '@/core/api/answer'
import { withNews, type Versions } from '@/core/store/drafts'
import { codeOf } from '@/features/content/kinds'
import { readCommunity } from '../readCommunity'
import { getCommunityIds, getMyCommunities } from '../requests'
import type { Community, ItemToShare } from '../types'
import {
  choiceForNewItem,
  choiceFromShares,
  chosenIds,
  renewChoice,
  toggleCommunity,
  type ShareChoice,
} from './shareChoice'

/** Those of the communities that the user has joined. Only their rows tell what sharing there costs. */
async function joinedOf(communityIds: readonly string[]): Promise<Outcome<Community[]>> {
  const joined = new Map<string, Community>()
  for (let page = 1; ; page++) {
    const outcome = await getMyCommunities({ type: '0', page, keyword: '' })
    if (outcome.failure) return { ...outcome, data: null }
    const before = joined.size
    for (const community of (outcome.data ?? []).map(readCommunity)) joined.set(community.id, community)
    const found = communityIds.flatMap((id) => joined.get(id) ?? [])
    if (found.length === communityIds.length || joined.size === before) return { ...outcome, ok: true, data: found }
  }
}

/** What the sheet starts with. */
export interface FirstChoice extends Versions<ShareChoice> {
  /** Says whom the item is for as long as nothing is shared, if anybody knows, and why a community isn't ticked. */
  audience: string
}

/**
 * What the sheet shows when it opens: how the item is stored. A new one that isn't shared yet begins with a tick at the
 * community in which it was begun.
 */
export async function firstChoice({ kind, id, isNew }: ItemToShare, begunIn?: string): Promise<Outcome<FirstChoice>> {
  const outcome = await getCommunityIds({ type: codeOf('SharePostType', kind), post_id: id })
  if (!outcome.ok && !foundNothing(outcome)) return { ...outcome, data: null }
  const shares = outcome.data ?? []
  const isUnshared = isNew && !shares.length
  const ids = isUnshared && begunIn ? [begunIn] : shares.map(({ community_id }) => community_id)
  const joined = ids.length ? await joinedOf(ids) : { ...outcome, data: [] }
  if (!joined.data) return { ...joined, data: null }

  const start = choiceFromShares(shares, joined.data)
  const offered = joined.data.filter(({ isActive }) => isActive)
  const now = isUnshared ? offered.reduce(toggleCommunity, choiceForNewItem) : start
  const isClosed = isUnshared && begunIn && !offered.length
  const audience = [outcome.audience, isClosed && 'You can’t share into the community that you came from.']
  return { ...outcome, ok: true, data: { start, sent: start, now, audience: audience.filter(Boolean).join(' ') } }
}

/** A choice that is about to be sent, which replaces all shares: those that another device has changed meanwhile stay so. */
export async function latestChoice(item: ItemToShare, mine: Versions<ShareChoice>) {
  const { data: latest } = await firstChoice(item)
  return latest && withNews(mine, latest.start, { lists: { free: '' } })
}

/** What is left of a choice that the server has refused. It stays as it is while nobody can tell. */
export async function afterRefusal(choice: ShareChoice): Promise<ShareChoice> {
  const { data: joined } = await joinedOf(chosenIds(choice))
  return joined ? renewChoice(choice, joined) : choice
}
