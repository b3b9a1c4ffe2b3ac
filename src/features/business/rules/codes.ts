/** The codes of business pages, as the app shares them with the server. */

/** Where a business meets its customers: `local_business`. */
export const businessKind = { online: '1', physical: '2', atCustomer: '3' } as const

/** What kind of page it is: `profile_type`. */
export const profileType = { business: '1', creator: '2' } as const

/** The review of a page. Others see approved ones only. */
export const businessStatus = { rejected: '0', approved: '1', underReview: '2' } as const
