import type { Outcome } from '@/core/api/answer'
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

/** Begins in a community, unless the user hasn't joined it, or it sleeps. */
async function startingWith(communityId: string): Promise<Outcome<ShareChoice>> {
  const joined = await joinedOf([communityId])
  const active = joined.data?.filter(({ isActive }) => isActive)
  return { ...joined, data: active ? active.reduce(toggleCommunity, choiceForNewItem) : null }
}

/** What the sheet shows when it opens. */
export async function firstChoice({ kind, id, isNew, communityId }: ItemToShare): Promise<Outcome<ShareChoice>> {
  if (isNew && communityId) return startingWith(communityId)
  if (isNew) return { ok: true, sent: false, data: choiceForNewItem, message: '', advData: [], suggestionData: [] }
  const outcome = await getCommunityIds({ type: codeOf('SharePostType', kind), post_id: id })
  if (!outcome.ok) return { ...outcome, data: null }
  const shares = outcome.data ?? []
  if (!shares.length) return { ...outcome, data: choiceFromShares([], []) }
  const joined = await joinedOf(shares.map(({ community_id }) => community_id))
  return { ...joined, data: joined.data && choiceFromShares(shares, joined.data) }
}

/** A choice that is about to be sent, which replaces all shares: those that another device has changed meanwhile stay so. */
export async function latestChoice(item: ItemToShare, mine: Versions<ShareChoice>) {
  if (item.isNew) return mine.now
  const { data: latest } = await firstChoice(item)
  return latest && withNews(mine, latest, { lists: { free: '' } })
}

/** What is left of a choice that the server has refused. It stays as it is while nobody can tell. */
export async function afterRefusal(choice: ShareChoice): Promise<ShareChoice> {
  const { data: joined } = await joinedOf(chosenIds(choice))
  return joined ? renewChoice(choice, joined) : choice
}
