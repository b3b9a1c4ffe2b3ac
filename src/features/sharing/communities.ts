import { recordKind } from '@/core/store/recordKind'
import type { CommunityRecord } from './types'

export const communities = recordKind<CommunityRecord>('community', { idOf: ({ id }) => id })
