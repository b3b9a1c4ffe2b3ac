/** The codes of deals, as the app shares them with the server. */

/** What a deal offers: vouchers that are bought in the app, a discount code, or neither. */
export const serviceType = { voucher: '1', coupon: '2', plain: '3' } as const

/** Where a deal is taken. */
export const dealPlace = { online: '1', inPerson: '2', both: '3' } as const

/** A coupon's unit. */
export const discountType = { percent: '1', dollars: '2' } as const

/** Who has chosen a coupon's code. */
export const codeType = { generated: '1', typed: '2' } as const

export const purchaseStatus = { active: '1', canceled: '2', redeemed: '3' } as const

export type PurchaseState = keyof typeof purchaseStatus

/** How many vouchers of an option have been redeemed, or whether one has been. */
export const usedStatus = { none: '0', some: '1', all: '3' } as const
