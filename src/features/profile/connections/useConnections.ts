import { useUser } from '@/core/store/hooks'
import { personKind } from '@/features/people/personKind'
import { readPerson } from '@/features/people/readPerson'
import { getFollowerList, getFollowingList } from '@/features/people/requests'
import type { Followable, FollowRecord, Person } from '@/features/people/types'
import { useList } from '@/toolkit/lists/useList'

/** A person in a list of followers or followed people. */
export type Connection = Followable & Person

const lists = { followers: getFollowerList, following: getFollowingList }

/** One of the two lists of a person, or of the user's own. It loads again on each return: others follow too. */
export function useConnections(name: keyof typeof lists, userId?: string) {
  const user = useUser()
  return useList({
    key: user && `${name} of ${userId || 'the user'}`,
    kind: personKind,
    // Only the user's own lists show the mark. Those whom they follow may come without one.
    read: ({ follow, username, ...person }: FollowRecord): Connection => ({
      ...readPerson({ ...person, first_name: username }),
      isFollowed: userId ? undefined : follow !== '0',
    }),
    load: () => lists[name](userId ? { seller_id: userId, user_id: undefined } : {}),
    only: name === 'following' && !userId ? (person) => !!person.isFollowed : undefined,
    reloadsOnReturn: true,
  })
}
