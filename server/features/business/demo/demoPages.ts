/*
 * Turns the entries of pageList and categoryList into rows of shops and their categories. Ids are
 * counted from the place of a key in its list, so other code can work them out without asking the
 * database. Categories are planted before pages, and the accounts too, since each page takes its
 * owner's id and zip code from there. Planting a page also marks its owner's account as having
 * one.
 */
import { businessKind, businessStatus, profileType } from '@/features/business/rules/codes'
import { hasPlace } from '@/features/business/rules/pageRules'
import { closedWeek } from '@/features/business/rules/week'
import { linkFields, networks, type SocialLinks } from '@/features/people/rules/socialLinks'
import { categoryMarks } from '../../../photos'
import type { Seed } from '../../../storage/seed'
import { ago, day } from '../../../time'
import { demoPeople, people, type Neighbour } from '../../accounts/demoPeople'
import { homeOf } from '../../product/demo/sellersHomes'
import { categoryList, pageList, type DemoPage } from './pageList'

type CategoryName = keyof typeof categoryList

/** Pages and their categories are named by their keys in code, and by these ids in addresses. */
export const idOfCategory = (name: CategoryName) => String(70_001 + Object.keys(categoryList).indexOf(name))
/**
 * Theo is first and gets 70101, Ingrid 70102. A new entry anywhere but at the end of pageList
 * shifts the ids after it. Someone without a page gets 70100, which no page has.
 */
export const idOfPage = (owner: Neighbour) => String(70_101 + Object.keys(pageList).indexOf(owner))

export const demoPageCategories: Seed = {
  name: 'categories of business pages',
  plant(db) {
    for (const [name, [category_name, mark]] of Object.entries(categoryList)) {
      const category_id = idOfCategory(name as CategoryName)
      db.insert('shop_category', { category_id, category_name, image: categoryMarks[mark] })
    }
  },
}

/**
 * Gives the JSON that the time column keeps, or an empty string for a page without a week.
 */
function timeOf({ week }: DemoPage) {
  if (!week) return ''
  return JSON.stringify(
    closedWeek().map((entry, place) => {
      // A week with fewer entries than days leaves the rest closed.
      const hours = week[place] ?? 'closed'
      if (hours === 'closed') return entry
      if (hours === 'always') return { ...entry, isOpen: true, is24Hour: true }
      const time = hours.map((period) => {
        // '10:00 AM-04:00 PM' becomes openTime '10:00 AM' and closeTime '04:00 PM'. The hyphen may
        // stand only between the two times.
        const [openTime = '', closeTime = ''] = period.split('-')
        return { openTime, closeTime }
      })
      return { ...entry, isOpen: true, time }
    }),
  )
}

const linksOf = ({ isOnAllNetworks, site }: DemoPage) =>
  Object.fromEntries(
    networks.map((network) => [network, isOnAllNetworks ? `https://www.${network}.example/${site}` : '']),
  ) as SocialLinks

export const demoPages: Seed = {
  name: 'business pages',
  after: [demoPeople, demoPageCategories],
  plant(db) {
    for (const [name, page] of Object.entries(pageList)) {
      const owner = name as Neighbour
      const { user_id, zipcode, ...person } = people[owner]
      // The account is spread last, so its own store name and text win over those of the page,
      // which only fill a gap.
      const { store: shop_name, about_store } = { store: page.name, about_store: page.about, ...person }
      const { picture, type = 'business', status = 'approved', site } = page
      // The stored code, not the key, is what hasPlace asks for. A kind without a place gets
      // neither address nor zip code, even if the entry has a street.
      const local_business = businessKind[page.kind]
      db.insert('shop', {
        shop_id: idOfPage(owner),
        user_id,
        shop_name,
        profile: picture,
        status: businessStatus[status],
        profile_type: profileType[type],
        local_business,
        address: hasPlace(local_business) ? (page.street ?? homeOf(owner).street) : '',
        zipcode: hasPlace(local_business) ? zipcode : '',
        category_id: page.categories.map(idOfCategory).join(','),
        phone_no: page.phone ?? '',
        contact_email: page.contact_email ?? '',
        website: site ? `https://${site}.example` : '',
        whatsapp_number: page.whatsapp_number ?? '',
        fb_messanger: page.fb_messanger ?? '',
        contact_type: page.contact_type ?? '0',
        contact_phone: page.contact_phone ?? '',
        ...linkFields('page', linksOf(page)),
        time: timeOf(page),
        created_at: ago(page.made * day),
      })
      // Without any text the spread adds nothing, so the update leaves the account's about_store
      // as it is.
      db.update('user', { user_id }, { is_shop: '1', ...(about_store && { about_store }) })
    }
    // Saved pages refer to shops by id, so this waits until the loop has planted them all.
    for (const owner of ['lucia', 'fiona'] as const) {
      db.insert('saved_shop', { user_id: people.amara.user_id, shop_id: idOfPage(owner) })
    }
  },
}
