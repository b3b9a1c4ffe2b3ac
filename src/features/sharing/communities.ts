import { recordKind } from '@/core/store/recordKind'
import { AppImages } from '@/toolkit/theme/images'
import type { CommunityRecord } from './types'

export const communities = recordKind<CommunityRecord>('community', {
  idOf: ({ id }) => id,
  picture: AppImages.noCommunities,
})
