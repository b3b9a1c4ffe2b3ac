import { recordKind } from '@/core/store/recordKind'
import { AppImages } from '@/toolkit/theme/images'
import type { Followable } from './types'

export const personKind = recordKind<Followable>('person', {
  idOf: (person) => person.user_id,
  picture: AppImages.noPeople,
  counts: { isFollowed: 'followers' },
})
