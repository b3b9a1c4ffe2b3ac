import type { Outcome } from '@/core/api/answer'
import type { OnceOptions } from '@/core/api/send'
import { refreshUser } from '@/core/session/refreshUser'
import type { AppThunk } from '@/core/store/state'
import { paymentFields } from '@/features/payments/paymentFields'
import type { PaymentFields, PaymentMeans } from '@/features/payments/types'
import { namesPayment, type PaidCategory } from './rules'

/** Empty where no fee can be due. */
export type FeeFields = Partial<Record<keyof PaymentFields | 'paid_category', string>>

/** What becomes of a save whose answer gets lost. */
export type Late<Saved> = Pick<OnceOptions<Saved>, 'finish' | 'again' | 'later'>

interface Saving<Named, Saved extends Named = Named> {
  /** Null if the draft names none, which the server then refuses. */
  category: PaidCategory | null
  /** For the fee. Without them the saved card is named, and with null nothing is. */
  means?: PaymentMeans | null
  /** The record that the draft was made from, unless it is new. */
  edited: Named | null
  /** Its fee has been paid. */
  hasPaid: boolean
  late?: Late<Saved>
  add: (fee: FeeFields, options: OnceOptions<Saved>) => Promise<Outcome<Saved>>
  edit: (record: Named, fee: FeeFields, options: OnceOptions<Saved>) => Promise<Outcome<Saved>>
}

/** Saves a draft in its category. `add` and `edit` send the form, with the fields and options that they are given. */
export const saveInCategory =
  <Named, Saved extends Named = Named>(saving: Saving<Named, Saved>): AppThunk<Outcome<Saved>> =>
  async (dispatch, getState) => {
    const { category, means, edited, hasPaid, late, add, edit } = saving
    const feeFields = (): FeeFields => {
      const isNamed = means !== null && category
      if (!isNamed || !namesPayment(category, { isEdit: !!edited, hasPaid })) return {}
      return {
        paid_category: category.paid_listing,
        ...paymentFields(means, category.listing_price),
      }
    }
    const options = { from: getState().window.form, ...late }
    const change = (record: Named) => edit(record, feeFields(), options)
    const outcome = await (edited ? change(edited) : add(feeFields(), { ...options, change }))
    // A member may have been refused because the membership is over. The next try then asks for the fee.
    const isRefused = !outcome.ok && !outcome.failure
    if (isRefused && !means && category?.paid_listing === '1') await dispatch(refreshUser())
    return outcome
  }
