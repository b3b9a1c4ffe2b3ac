import type { SocialLinks } from '@/features/people/rules/socialLinks'
import type { BusinessPageRecord } from '@/features/people/types'
import type { MediaItem } from '@/toolkit/upload/types'
import type { PageDraft } from '../rules/pageRules'

/** The user's business page while they edit it. */
export interface BusinessDraft extends PageDraft {
  /** Empty for a new page. */
  storeid: string
  businessStatus: string
  profile: MediaItem | null
  /** In the order in which they were chosen. */
  store_category: BusinessPageRecord['store_category']
  /** The town of the zip code: "Maplewood, NJ". */
  cityandstate: string
  AboutStore: string
  PhoneNo: string
  whatsapp_number: string
  links: SocialLinks
  /** What the store's contact button does. No field shows it, so it goes back as it came. */
  contact: Pick<BusinessPageRecord, 'contact_type' | 'contact_phone' | 'contact_url'>
}
