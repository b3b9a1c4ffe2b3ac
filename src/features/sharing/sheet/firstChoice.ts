import type { Outcome } from '@/core/api/answer'
import { codeOf } from '@/features/content/kinds'
import { getCommunityIds, getMyCommunities } from '../requests'
import type { CommunityRecord, ItemToShare } from '../types'
import { choiceForNewItem, choiceFromShares, toggleCommunity, type ShareChoice } from './shareChoice'

/** The row of a community in which the user can share: only that tells what it costs. Null if they haven't joined it. */
export async function findCommunity(communityId: string): Promise<Outcome<CommunityRecord>> {
  const seen = new Set<string>()
  for (let page = 1; ; page++) {
    const outcome = await getMyCommunities({ type: '0', page, keyword: '' })
    if (outcome.failure) return { ...outcome, data: null }
    const rows = (outcome.data ?? []).filter(({ id }) => !seen.has(id) && seen.add(id))
    const community = rows.find(({ id, status }) => id === communityId && status === '1')
    if (community || !rows.length) return { ...outcome, ok: true, data: community ?? null }
  }
}

async function startingWith(communityId: string): Promise<Outcome<ShareChoice>> {
  const outcome = await findCommunity(communityId)
  if (outcome.failure) return { ...outcome, data: null }
  return { ...outcome, data: outcome.data ? toggleCommunity(choiceForNewItem, outcome.data) : choiceForNewItem }
}

/** What the sheet shows when it opens. */
export async function firstChoice({ kind, id, isNew, communityId }: ItemToShare): Promise<Outcome<ShareChoice>> {
  if (isNew && communityId) return startingWith(communityId)
  if (isNew) return { ok: true, sent: false, data: choiceForNewItem, message: '', advData: [], suggestionData: [] }
  const outcome = await getCommunityIds({ type: codeOf('SharePostType', kind), post_id: id })
  return { ...outcome, data: outcome.ok ? choiceFromShares(outcome.data ?? []) : null }
}
