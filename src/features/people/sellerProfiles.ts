import { readOutcome } from '@/core/api/answer'
import { detailRecords } from '@/core/store/detailRecords'
import { people } from './people'
import { readSeller } from './readSeller'
import { getSellerProfile } from './requests'

/** People's public profiles: `useDetail(sellerProfiles, user_id)`. */
export const sellerProfiles = detailRecords(people, async (seller_id, options) =>
  readOutcome(await getSellerProfile({ seller_id }, options), readSeller),
)
