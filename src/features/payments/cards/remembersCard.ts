import type { UserRecord } from '@/core/types'

/** Whether a user's record says that their card is to be kept for the next payment. */
export const remembersCard = (user: Pick<UserRecord, 'remember_card'> | null) => Number(user?.remember_card) === 1
