import { boostIsEnable } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import type { UserRecord } from '@/core/types'
import { codeOf } from '@/features/content/kinds'
import { paymentFields } from '@/features/payments/paymentFields'
import type { PaymentMeans } from '@/features/payments/types'
import type { BoostKind } from '../types'

const paidBoost = post(boostIsEnable.PAID_BOOST, { once: true })
const paidPromote = post(boostIsEnable.PAID_PROMOTE, { once: true })

export interface BoostOrder {
  kind: BoostKind
  id: string
  price: string
  /** Makes it a promotion for so many days. */
  day?: string
}

interface Paying {
  /** Names the form that pays. */
  from: string | undefined
  user: UserRecord
  means: PaymentMeans
  /** The person was about to add a card. Apple Pay then counts as "new", and otherwise as "old". */
  wantsNewCard?: boolean
}

/** Pays for a boost or a promotion. */
export function buyBoost({ kind, id, price, day }: BoostOrder, { from, user, means, wantsNewCard }: Paying) {
  const { remember_card: _, ...payment } = paymentFields(means, price)
  const fields = {
    ...payment,
    ...(means.kind === 'applePay' && !wantsNewCard && { payment_card_type: 'old' as const }),
    name: user.first_name,
    email: user.email,
    type: codeOf('BoostType', kind),
    type_id: id,
    ...(kind === 'profile' && { zipcode: user.zipcode, city_id: user.city_id, state_id: user.state_id }),
  }
  const options = { from: { form: from } }
  return day ? paidPromote({ ...fields, day }, options) : paidBoost(fields, options)
}
