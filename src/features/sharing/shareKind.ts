import { recordKind } from '@/core/store/recordKind'

/** What stands in which community. Lists of that load again once the user has shared something. */
export const shareKind = recordKind<{ id: string }>('share', { idOf: ({ id }) => id })
