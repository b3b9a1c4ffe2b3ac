import type { UnknownAction } from '@reduxjs/toolkit'
import type { Outcome } from '@/core/api/answer'
import { refreshUser } from '@/core/session/refreshUser'
import type { AppThunk } from '@/core/store/state'
import { addOnce } from '@/features/payments/addOnce'
import { paymentFields } from '@/features/payments/paymentFields'
import type { AddedOnce, PaymentFields, PaymentMeans } from '@/features/payments/types'
import { namesPayment, type PaidCategory } from './rules'

/** Empty where no fee can be due. */
export type FeeFields = Partial<Record<keyof PaymentFields | 'paid_category', string>>

interface Saving<Named, Saved extends Named> {
  /** Null if the draft names none, which the server then refuses. */
  category: PaidCategory | null
  /** For the fee. Without them the saved card is named, and with null nothing is. */
  means?: PaymentMeans | null
  draft: AddedOnce
  /** The action that changes the draft. */
  change: (changes: AddedOnce) => UnknownAction
  /** The record that the draft was made from, unless it is new. */
  edited: Named | null
  /** Its fee has been paid. */
  hasPaid: boolean
  add: (fields: FeeFields & AddedOnce) => Promise<Outcome<Saved>>
  edit: (record: Named, fields: FeeFields) => Promise<Outcome<Saved>>
}

/** Saves a draft in its category. `add` and `edit` send the form, with the fields that they are given for the fee. */
export const saveInCategory =
  <Named, Saved extends Named>(saving: Saving<Named, Saved>): AppThunk<Outcome<Saved>> =>
  async (dispatch) => {
    const { category, means, draft, change, edited, hasPaid, add, edit } = saving
    const feeFields = (): FeeFields => {
      const isNamed = means !== null && category
      if (!isNamed || !namesPayment(category, { isEdit: !!edited, hasPaid })) return {}
      return {
        paid_category: category.paid_listing,
        ...paymentFields(means ?? { kind: 'saved' }, category.listing_price),
      }
    }
    const saveEdit = (record: Named) => edit(record, feeFields())
    const saveNew = (attempt_id: string) => add({ ...feeFields(), attempt_id })

    const outcome = await (edited
      ? saveEdit(edited)
      : dispatch(addOnce({ draft, change, add: saveNew, edit: saveEdit })))
    // A member may have been refused because the membership is over. The next try then asks for the fee.
    const isRefused = !outcome.ok && !outcome.failure
    if (isRefused && !means && category?.paid_listing === '1') await dispatch(refreshUser())
    return outcome
  }
