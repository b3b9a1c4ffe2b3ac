import { costsMoney } from '@/toolkit/rules/money'

/** What fits among the tabs of a store page. */
export const longestTabTitle = 12

/** Listings, events, jobs and communities stand in a category, and in some that costs their owner something, once. */
export interface PaidCategory {
  /** "1" if the fee is due. */
  paid_listing: string
  listing_price: string
}

type IsPaid = Pick<PaidCategory, 'paid_listing'>

/** Whether saving something there has to be paid for. `hasPaid` is true after a fee for any other category, too. */
export const owesFee = (category: PaidCategory, { isMember, hasPaid }: { isMember: boolean; hasPaid: boolean }) =>
  category.paid_listing === '1' && costsMoney(category.listing_price) && !isMember && !hasPaid

/** More saves name the means than owe a fee, a member's too. The server decides which are charged. */
export const namesPayment = ({ paid_listing }: IsPaid, { isEdit, hasPaid }: { isEdit: boolean; hasPaid: boolean }) =>
  isEdit ? paid_listing !== '' && !hasPaid : paid_listing === '1'
