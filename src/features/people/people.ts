import { recordKind } from '@/core/store/recordKind'
import type { Followable } from './types'

export const people = recordKind<Followable>('person', {
  idOf: (person) => person.user_id,
  counts: { isFollowed: 'followers' },
})
