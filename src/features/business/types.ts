import type { BusinessApi, contactUsApi, InquiryApi } from '@/core/api/endpoints'
import type { FilePart } from '@/core/api/types'
import type { BusinessPageRecord } from '@/features/people/types'

/** A business page as its form sends it. */
export type BusinessPageFields = Omit<
  BusinessPageRecord,
  'shop_id' | 'status' | 'profile' | 'city_name' | 'state_name' | 'store_category'
> & {
  /** The picture. Empty if there is none. */
  profile: FilePart | ''
  country_code: '+1'
  user_email: string
  looking_for: '2'
}

/** "0" pending, "2" to be contacted again, "1" complete. */
export type InquiryStatus = '0' | '1' | '2'

/** An inquiry, as the seller whom it is for reads it. */
export interface InquiryRecord {
  id: string
  first_name: string
  last_name: string
  phone_no: string
  email: string
  inquiry: string
  /** What it is about: "Product", "Profile", "Post", "Event" or "Deal". Empty for none of these. */
  type: string
  /** The name and the picture of that thing when the inquiry was sent. */
  product_name: string
  image: string
  date: string
  created_at: string
  status: InquiryStatus
}

declare module '@/core/api/types' {
  interface Contracts {
    [BusinessApi.ADD_BUSINESS]: { fields: BusinessPageFields; answer: { shop_id: string } }
    [BusinessApi.EDIT_BUSINESS]: { fields: BusinessPageFields & { shop_id: string }; answer: { shop_id: string } }
    [contactUsApi.ADD_CONTACT_US]: {
      fields: Pick<InquiryRecord, 'first_name' | 'last_name' | 'email' | 'phone_no' | 'inquiry'> & {
        seller_id: string
        /** "1" product, "2" profile, "3" post, "4" event, "5" deal. */
        type: string
        type_id: string
      }
    }
    /** An empty keyword or filter asks for all. */
    [InquiryApi.GET_ALL_INQUIRY]: { fields: { keyword: string; filter: InquiryStatus | '' }; answer: InquiryRecord[] }
    [InquiryApi.INQUIRY_STATUS_UPDATE]: { fields: { id: string; status: InquiryStatus; comment: string } }
  }
}
