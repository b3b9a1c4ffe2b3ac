import { sellerApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { detailRecords } from '@/core/store/detailRecords'
import { personKind } from './personKind'
import { readSeller } from './readSeller'

export const getSellerProfile = post(sellerApi.GET_PROFILE, { emptyUserForGuests: true, quiet: true, read: readSeller })

/** People's public profiles: `useDetail(sellerProfiles, user_id)`. */
export const sellerProfiles = detailRecords(personKind, (seller_id, options) =>
  getSellerProfile({ seller_id }, options),
)
