import type { DEALS_APIS } from '@/core/api/endpoints'
import type { ReviewState } from '@/features/content/rules/reviewState'
import type { PaidRecord, PaymentFields, SenderFields } from '@/features/payments/types'
import type { Seller, SellerProfileRecord } from '@/features/people/types'
import type { Media } from '@/toolkit/rules/media'
import type { PurchaseState, usedStatus } from './rules/codes'

/** One priced option of a voucher deal, as the server sends it. */
export interface DealOptionRecord {
  id: string
  option_title: string
  /** Amounts have two decimals. */
  regular_price: string
  /** "0" if there is none. */
  discount_percentage: string
  buyer_amount: string
  seller_amount: string
  vicinora_amount: string
  /** How many vouchers are on offer in all. */
  maximum_sell: string
}

/** What a deal's price line is made of. Rows of the feed have these fields too. */
export interface OfferFields {
  /** See `rules/codes.ts`. */
  service_type: string
  /** Empty text if the deal sells no vouchers. */
  option: DealOptionRecord[] | ''
  discount_type: string
  discount_value: string
}

/** What lists and pages get of a deal. Codes, flags and amounts are texts. */
interface CommonFields extends OfferFields {
  deals_id: string
  /** Who has posted it. */
  user_id: string
  deals_name: string
  /** HTML. */
  description: string
  /** Wall clock times of its `timezone`, from the beginning of the first day to the end of the last. */
  start_date: string
  exp_date: string
  /** Lists don't tell it. */
  timezone?: string
  /** Read by `readReview`. */
  deals_status?: string
  /** JSON text of the videos' stills. */
  video_thumb: string
  share_link: string | null
  /** "1" if the viewer has saved it. */
  save: string
}

/** A deal as the server sends it in a list. */
export interface DealRow extends CommonFields {
  /** The address of the first picture or video. */
  image: string
  /** JSON text: `{ address, zipcode }`. Empty for an online deal. */
  venue: string
  sellerDetails: { seller_name: string; profile: string }
  /** Flags and the count of those who go, where a row tells them. */
  is_going?: string
  is_interested?: string
  total_going?: string
}

/** One of the viewer's purchases, as lists have it: the deal, and the id of the purchase. */
export interface PurchaseRow extends DealRow, PaidRecord {
  order_id: string
  /** See `purchaseStatus`. */
  deals_order_status: string
}

/** A deal as the server sends it alone: for its page, and for editing it. */
export interface DealRecord extends CommonFields {
  category_id: string
  category_name: string
  /** Where it is taken, see `dealPlace`. */
  type: string
  /** The address, or the website of an online deal. */
  venue_location: string
  city: string
  state: string
  zipcode: string
  /** 1 on the last day, 0 once the deal has ended. */
  exp_after_days: number
  /** 2 while no voucher of it can be bought, else 1. */
  status: number
  image: string[]
  business_name: string
  highlight_text: string
  instructions: string
  /** JSON text: `{ tag }[]`. Empty without keywords. */
  tags: string
  business_website: string
  about_business: string
  type_of_business: string
  limit_pur_per_person: string
  /** "1" if several options can be bought at once. */
  allow_multiple: string
  /** See `codeType`. */
  code_type: string
  discount_code: string
  /** "1" once the viewer has used the coupon or the offer. */
  is_code_used: string
  deals_view_count: string
  /** JSON texts: the names of its media and their stills, as an edit sends those that it keeps. */
  old_image: string
  old_video_thumb: string
  sellerProfile?: SellerProfileRecord
  /** "1" if the viewer follows the one who has posted it. */
  follow: string
}

/** What every list and page knows of a deal. Made by `readDeal`. */
export interface Deal {
  deals_id: string
  user_id: string
  deals_name: string
  review: ReviewState | undefined
  description: string
  start_date: string
  exp_date: string
  timezone: string
  offer: OfferFields
  host: { name: string; profile: string }
  /** The address with its zip code. */
  venue: string
  /** Who goes or is interested, where the record tells. */
  attendance: string[]
  media: Media[]
  /** Undefined where the row doesn't tell, as on a store page. */
  saved?: boolean
  share_link: string | null
}

/** What a deal's page knows of it. Made by `readDealDetails`. */
export interface DealDetails extends Deal {
  category_name: string
  /** See `dealPlace`. */
  type: string
  venue_location: string
  city: string
  zipcode: string
  business_name: string
  business_website: string
  about_business: string
  highlight_text: string
  discount_code: string
  /** Empty unless it sells vouchers. */
  options: DealOptionRecord[]
  allowsMultiple: boolean
  /** How many vouchers of an option one person may buy, as the policy says it. */
  limit: string
  /** Why no voucher can be bought, although it runs by the clock here. */
  unsold: string | undefined
  /** The viewer has used the coupon or the offer. */
  isUsed: boolean
  views: number
  seller: Seller | null
}

/** A row of "My Deals". The same deal can be bought more than once. */
export interface BoughtDeal extends Deal, PaidRecord {
  order_id: string
  state: PurchaseState | undefined
}

/** What the page of a purchase knows. Made by `readPurchaseDetails`. */
export interface PurchaseDetails extends DealDetails {
  order_id: string
  order_no: string
  order_date: string
  quantity: string
  pay_amount: string
  buyer_amount: string
  state: PurchaseState | undefined
  /** By the server's clock, its deal is over. */
  hasEnded: boolean
  /** It has a button to redeem it. */
  isRedeemable: boolean
  lines: BoughtOption[]
  vouchers: Voucher[]
}

export interface BoughtOption extends Omit<PurchaseLine, 'deals_order_status'> {
  /** How many of its vouchers. */
  redeemed: keyof typeof usedStatus
}

export interface Voucher extends Omit<VoucherRecord, 'deals_status'> {
  isRedeemed: boolean
}

export interface DealCategory {
  category_id: string
  category_name: string
}

/** One row of a quote. The amounts are those of the whole line. */
export interface QuoteLine {
  deals_id: string
  option_title: string
  buyer_quantity: string
  /** Before the discount. */
  reg_amount: string
  buyer_paid_amount: string
  discount_percentage: string
}

/** What chosen options cost. */
export interface DealQuote {
  data: QuoteLine[]
  /** Who has posted the deal. */
  user_id: string
  deals_id: string
  total_quantity: string
  total_amount: string
  total_seller_amount: string
  total_vicinora_amount: string
  pay_amount: string
  total_save_amount: string
}

/** One bought option. */
export interface PurchaseLine {
  option_name: string
  quantity: string
  /** What has been paid for the line. */
  buyer_amount: string
  /** See `usedStatus`. */
  deals_order_status: string
}

export interface VoucherRecord {
  id: string
  option_id: string
  option_name: string
  /** See `usedStatus`. */
  deals_status: string
}

/** A purchase with its deal, as the server sends it to the buyer. */
export interface PurchaseRecord extends Partial<Omit<DealRecord, 'status'>>, PaidRecord {
  order_id: string
  order_no: string
  /** In UTC. */
  order_date: string
  quantity: string
  pay_amount: string
  /** The buyer's total, which a cancellation gives back. */
  buyer_amount: string
  /** See `purchaseStatus`. */
  deals_order_status: string
  /** 1 while the purchase has a button to redeem it, else 0. */
  status: number
  buy_option: PurchaseLine[]
  redeem_option: VoucherRecord[]
}

/** What an order names of each option. The server reads only the first and the quantity, and has the rest itself. */
type OptionFields = Record<
  `${'option_id' | 'option_name' | 'reg_price' | 'option_quantity' | 'buyer_paid_amount' | 'option_vicinora_amount' | 'option_seller_amount' | 'discount_per'}[]`,
  string[]
>

export type DealOrderFields = OptionFields &
  Omit<SenderFields, 'phase'> &
  Pick<PaymentFields, keyof PaymentFields> & {
    seller_id: string
    buyer_id: string
    deals_id: string
    /** These are the quote's totals. */
    quantity: string
    seller_amount: string
    buyer_amount: string
    vicinora_amount: string
  }

/** A list around the place where the user shops. */
type Nearby = { zipcode: string }

declare module '@/core/api/types' {
  interface Contracts {
    [DEALS_APIS.DEALS_CATEGORY]: { answer: DealCategory[] }
    [DEALS_APIS.DEALS_LIST]: {
      fields: Nearby & { today_date: string; keyword: string; category_id: string; page: string }
      answer: DealRow[]
    }
    [DEALS_APIS.MY_DEALS]: { fields: Nearby; answer: PurchaseRow[] }
    /** The list of saved items asks without a place. */
    [DEALS_APIS.SAVED_DEALS]: { fields: Partial<Nearby>; answer: Partial<DealRow>[] }
    [DEALS_APIS.SELLERDEALLIST]: { fields: { seller_id: string }; answer: Partial<DealRow>[] }
    [DEALS_APIS.DEALS_DETAIL]: { fields: { deals_id: string }; answer: DealRecord }
    [DEALS_APIS.SAVE_DEALS]: { fields: { deals_id: string; saved: '0' | '1' } }
    [DEALS_APIS.discountCodeRedeem]: { fields: { deals_id: string; discount_code: string } }
    /** `sel_option` is JSON text: `{ option_id, quantity }[]`. */
    [DEALS_APIS.optionCalculation]: { fields: { deals_id: string; sel_option: string }; answer: DealQuote }
    [DEALS_APIS.DEALS_BUY]: { fields: DealOrderFields; answer: { order_id: string } }
    [DEALS_APIS.MY_DEALS_DETAIL]: { fields: { order_id: string }; answer: PurchaseRecord }
    [DEALS_APIS.CONFIRM_DEALS]: { fields: { order_id: string; re_id: string; option_id: string } }
    [DEALS_APIS.redeemAll]: { fields: { order_id: string } }
    [DEALS_APIS.CANCEL_DEALS]: {
      fields: {
        order_id: string
        deals_order_status: string
        quantity: string
        refund_amount: string
        cancel_reason: string
      }
    }
  }
}
