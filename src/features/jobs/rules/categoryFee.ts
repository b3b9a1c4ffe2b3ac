import type { JobCategoryRecord } from '../types'

interface Poster {
  isMember: boolean
  /** The job being edited has had its fee paid, if only for another category. */
  hasPaid: boolean
}

/** Whether saving a job in this category has to be paid for. */
export const owesFee = ({ paid_listing }: Pick<JobCategoryRecord, 'paid_listing'>, { isMember, hasPaid }: Poster) =>
  paid_listing === '1' && !isMember && !hasPaid

/** More saves name the means than owe a fee, a member's too. The server decides which are charged. */
export const namesPayment = (
  { paid_listing }: Pick<JobCategoryRecord, 'paid_listing'>,
  { isEdit, hasPaid }: { isEdit: boolean; hasPaid: boolean },
) => (isEdit ? paid_listing !== '' && !hasPaid : paid_listing === '1')
