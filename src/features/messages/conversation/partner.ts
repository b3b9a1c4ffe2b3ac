import type { PublicUser, Seller } from '@/features/people/types'

/** The other party of a conversation, as far as they are known without their profile. */
export type Partner = Pick<PublicUser, 'user_id' | 'first_name' | 'profile'>

export const hasBusiness = ({ business_status }: Seller) => Number(business_status) === 1

/** The number to call, or "". Only businesses are called. */
export const businessPhone = (person: Seller) => (hasBusiness(person) && person.business_phone_no) || ''
