/*
 * Gathers the tables, seeds, endpoints and console actions of payments into one feature, and
 * declares that a leaving person's attempts are erased while their payments are kept.
 */
import type { Feature } from '../../feature'
import { bankActions } from './bank'
import { cardEndpoints } from './cards'
import { demoCards } from './demoCards'
import { paymentList } from './paymentList'
import { paymentListTables } from './tables'

export const payments: Feature = {
  tables: paymentListTables,
  seeds: [demoCards],
  endpoints: [...cardEndpoints, paymentList],
  consoleActions: bankActions,
  leaving: {
    erases: ['payment_attempt.user_id'],
    keeps: ['payment.user_id'],
    leave: ({ payments }, { user_id }) => void payments.forget(user_id),
  },
}
