import { useUser } from '@/core/store/hooks'
import { personKind } from '@/features/people/personKind'
import { readPerson } from '@/features/people/readPerson'
import { getFollowerList, getFollowingList } from '@/features/people/requests'
import type { Followable, FollowRecord, Person } from '@/features/people/types'
import { useList } from '@/toolkit/lists/useList'

/** A person in a list of followers or followed people. */
export type Connection = Followable & Person

/** Both lists of a person, or the user's own. They load side by side, and again on each return: others follow too. */
export function useConnections(userId?: string) {
  const user = useUser()
  const whose = userId ? { seller_id: userId, user_id: undefined } : {}
  const listOf = (name: string) => ({
    key: user && `${name} of ${userId || 'the user'}`,
    kind: personKind,
    // Only the user's own lists show the mark. Those whom they follow may come without one.
    read: ({ follow, username, ...person }: FollowRecord): Connection => ({
      ...readPerson({ ...person, first_name: username }),
      isFollowed: userId ? undefined : follow !== '0',
    }),
    reloadsOnReturn: true,
  })
  return {
    followers: useList({ ...listOf('followers'), load: () => getFollowerList(whose) }),
    following: useList({
      ...listOf('following'),
      load: () => getFollowingList(whose),
      only: userId ? undefined : (person) => !!person.isFollowed,
    }),
  }
}
