import { recordKind } from '@/core/store/recordKind'
import { AppImages } from '@/toolkit/theme/images'
import type { Community } from './types'

export const communityKind = recordKind<Community>('community', {
  idOf: ({ id }) => id,
  picture: AppImages.noCommunities,
})
