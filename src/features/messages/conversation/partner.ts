import type { Seller } from '@/features/people/types'

export const hasBusiness = ({ business_status }: Seller) => Number(business_status) === 1

/** The number to call, or "". Only businesses are called. */
export const businessPhone = (person: Seller) => (hasBusiness(person) && person.business_phone_no) || ''
