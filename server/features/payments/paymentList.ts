/*
 * Answers with the signed-in person's payments and refunds, latest first, and with a total.
 */
import { boostIsEnable } from '@/core/api/endpoints'
import type { PaymentRecord } from '@/features/payments/types'
import { amountText } from '../../api/amountText'
import { signedIn } from '../../api/endpoints'

type Row = Omit<PaymentRecord, 'paid_amount'> & { amount: number }

export const paymentList = signedIn(boostIsEnable.USER_PAYEMNT_LIST, {}, ({ db, user }) => {
  const rows = db.all<Row>(
    `SELECT created_at AS create_at, iif(refund_of IS NULL, '1', '2') AS status, amount,
       name AS product_name, type AS payment_type
     FROM payment WHERE user_id = ? ORDER BY created_at DESC, rowid DESC`,
    user.user_id,
  )
  // Refunds are stored as positive amounts too, so the status gives the sign: 3800 paid and 1000
  // given back make 2800 cents.
  const total = rows.reduce((sum, { status, amount }) => sum + (status === '1' ? amount : -amount), 0)
  return {
    total: amountText(total),
    list: rows.map(({ amount, ...row }) => ({ ...row, paid_amount: amountText(amount) })),
  }
})
