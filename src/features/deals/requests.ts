import { rowsOf } from '@/core/api/answer'
import { DEALS_APIS } from '@/core/api/endpoints'
import { get, post } from '@/core/api/post'
import { noReason } from '@/core/api/requestProblems'

export const getDealCategories = get(DEALS_APIS.DEALS_CATEGORY, { read: rowsOf })
export const getDeals = post(DEALS_APIS.DEALS_LIST)
/** Those of somebody's store page. */
export const sellerDealList = post(DEALS_APIS.SELLERDEALLIST)
export const getSavedDeals = post(DEALS_APIS.SAVED_DEALS)
/** In the background, since it loads before anybody looks at it. */
export const getBoughtDeals = post(DEALS_APIS.MY_DEALS, { background: true })
/** The form shows a refusal itself, as does the page of a quote. */
export const getDeal = post(DEALS_APIS.DEALS_DETAIL, { quiet: true })

const saveDeal = post(DEALS_APIS.SAVE_DEALS, { repeats: true })
export const setDealSaved = (deals_id: string, on: boolean) => saveDeal({ deals_id, saved: on ? '1' : '0' })

/** For a coupon with its code, and for a plain offer without. */
export const redeemOffer = post(DEALS_APIS.discountCodeRedeem, { repeats: false })

const askQuote = post(DEALS_APIS.optionCalculation, { quiet: true })
/** A price counts, whatever its answer's status says, and nothing else does. */
export async function getQuote(...asked: Parameters<typeof askQuote>) {
  const outcome = await askQuote(...asked)
  const data = String(outcome.data?.pay_amount ?? '') ? outcome.data : null
  return { ...outcome, ok: data !== null, data, message: outcome.message || noReason }
}

export const buyDeal = post(DEALS_APIS.DEALS_BUY, {
  once: true,
  uncertain: { doing: 'placing your order', later: 'your order is placed', mayStay: true },
})

export const redeemVoucher = post(DEALS_APIS.CONFIRM_DEALS, { repeats: false })
export const redeemAllVouchers = post(DEALS_APIS.redeemAll, { repeats: false })
export const cancelPurchase = post(DEALS_APIS.CANCEL_DEALS, { repeats: false })
