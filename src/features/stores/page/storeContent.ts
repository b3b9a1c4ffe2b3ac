import { firstLinks, readLinks, readSocialLink } from '@/features/people/rules/socialLinks'
import type { Seller } from '@/features/people/types'
import { parseObjectToArray } from '@/toolkit/rules/json'
import { givenText } from '@/toolkit/rules/presence'
import type { PublicPagePreview } from '../types'

/** What a store page tells of a seller, and the ways to reach them. What there isn't is empty. */
export function storeContent(seller: Seller, unsaved: PublicPagePreview | null) {
  const { store, social_link, social_media, google_link } = seller
  const page = unsaved ?? store[0]
  return {
    about: givenText((unsaved ?? seller).about_store),
    categories: parseObjectToArray(store[0]?.category).map(({ category_name }) => category_name),
    // Whoever writes a page looks for its own links; visitors find those of the profile first.
    links: unsaved
      ? firstLinks(readLinks('seller', unsaved.social_media), readSocialLink(social_link))
      : firstLinks(
          readSocialLink(social_link),
          readLinks('seller', social_media),
          readLinks('seller', { google_link }),
        ),
    mail: givenText(page?.contact_email),
    ...phoneOf(seller, unsaved),
    whatsapp: givenText(page?.whatsapp_number),
    messenger: givenText(page?.fb_messanger),
  }
}

/** What the phone icon opens: the seller may have chosen another number for it, or a web page. */
function phoneOf(seller: Seller, unsaved: PublicPagePreview | null) {
  const phone = givenText((unsaved ?? seller).phone_no)
  if (!phone || unsaved) return { phone, contactPage: '' }
  const opensPage = seller.contact_type === '1' || seller.contact_type === '4'
  return {
    phone: (!opensPage && givenText(seller.contact_phone)) || phone,
    contactPage: opensPage ? givenText(seller.contact_url) : '',
  }
}
