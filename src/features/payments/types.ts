import type { boostIsEnable, OrdersApi, productApi } from '@/core/api/endpoints'

/** All that the app may know of a card, once it has left the card form. */
export interface Card {
  /** The provider's id of the payment method. */
  id: string
  /** "visa", "mastercard", "american-express", "discover", "diners-club", … */
  brand: string
  last4: string
  exp_month: number
  /** With four digits. */
  exp_year: number
}

/** How a person has chosen to pay. It belongs in the draft of whoever asked. Of all this, only a saved card may ever be stored. */
export type PaymentMeans =
  /** The saved card that the form shows. Just this one is charged. */
  { kind: 'saved'; card: Card } | { kind: 'new'; card: Card; holder: string; remember: boolean } | ApplePay

/** Good only for the `amount` that Apple's sheet has shown. Whoever removes it pays as they had chosen before. */
export interface ApplePay {
  kind: 'applePay'
  token: string
  amount: string
  instead?: PaymentMeans
}

/** In dollars, as a number or as the server's decimal text. */
export type Amount = number | string

/** What Apple's sheet shows. The lines needn't add up to the total, which is what may be charged. */
export interface ApplePaySheet {
  lines: { label: string; amount: Amount }[]
  total: Amount
}

/** What every paid request holds, next to its own fields. */
export interface PaymentFields {
  /** "2" is Apple Pay. */
  payment_method: '1' | '2'
  payment_card_type: 'new' | 'old'
  strip_token: string
  /** The saved card that the person has seen. Another one may have been saved since. */
  saved_card?: string
  stripe_customer_id: string
  /** Boosts and the subscription leave it out. */
  remember_card?: '0' | '1'
  pay_amount: string
}

export interface UserPayment {
  /** UTC, as "2026-03-01 17:05:00". */
  create_at: string
  /** An existing server may also list what is neither paid nor refunded. */
  isPaid: boolean
  isRefund: boolean
  paid_amount: string
  /** What was paid for. */
  product_name: string
  /** A plain word: "boost", "order". */
  payment_type: string
}

/** A payment as the server sends it. */
export interface PaymentRecord extends Omit<UserPayment, 'isPaid' | 'isRefund'> {
  /** "1" is a payment, "2" a refund. */
  status: '1' | '2'
}

/** From where and from which device something is ordered. */
export type SenderFields = Record<
  'latitude' | 'longitude' | `device_${'os' | 'ip_address' | 'uniqueid'}` | 'phase',
  string
>

declare module '@/core/api/types' {
  interface Contracts {
    [OrdersApi.GET_CARD]: { fields: { stripe_customer_id: string }; answer: Card[] }
    [productApi.ADD_CARD]: { fields: { strip_token: string } }
    [boostIsEnable.USER_PAYEMNT_LIST]: { answer: { total: string; list: PaymentRecord[] } }
  }
}

/** A record that somebody has paid for, as they get it themselves. */
export interface PaidRecord {
  /** The attempt that has made it. The app then knows what became of a lost answer. */
  attempt_id?: string
}
