import type { BusinessDay } from '@/features/people/businessHours'
import type { FieldRule } from '@/toolkit/rules/firstFailing'
import { holdsWebAddress } from '@/toolkit/rules/holdsWebAddress'
import { businessKind } from './codes'
import { unfinishedDay } from './week'

/** The server's refusal of a second one. */
export const hasPage = 'You already have a business page.'

/** What the rules read of a business page's form. */
export interface PageDraft {
  buisnessTime: readonly BusinessDay[]
  shopName: string
  /** One of `businessKind`; false until one is chosen. */
  Address: string | false
  addresstxt: string
  store_category: readonly unknown[]
  Email: string
  zipcode: string
  /** Both belong to the zip code, and are empty for an unknown one. */
  cityid: string
  stateid: string
  Website: string
  fb_messanger: string
  profileType: string
}

/** Text before and after the "@" is made of words, joined by single dots or hyphens. */
const isContactEmail = (text: string) => /^\w+(?:[.-]\w+)*@\w+(?:[.-]\w+)*\.\w{2,}$/.test(text)

/** Pages of these kinds lie somewhere, so they have an address and a zip code. */
export const hasPlace = (kind: PageDraft['Address']) =>
  kind === businessKind.physical || kind === businessKind.atCustomer

/** The kind of a stored or sent page. Without a choice it goes as work at the customer's, but has no address. */
export const kindOf = (local_business: string, address: string): PageDraft['Address'] =>
  !local_business || (local_business === businessKind.atCustomer && !address) ? false : local_business

/** What a business page must hold. */
export function pageRules(page: PageDraft): FieldRule<keyof PageDraft>[] {
  const { Email, Website, fb_messanger } = page
  const isPlaceless = !hasPlace(page.Address)
  const unfinished = unfinishedDay(page.buisnessTime)
  return [
    [!unfinished, `Please fill in all time slots for ${unfinished}.`, 'buisnessTime'],
    [page.shopName.trim() !== '', 'Business Name cannot be empty', 'shopName'],
    [isPlaceless || page.addresstxt.trim() !== '', 'Address cannot be empty.', 'addresstxt'],
    [page.store_category.length > 0, 'Category cannot be empty', 'store_category'],
    [Email === '' || isContactEmail(Email), 'Enter valid email address.', 'Email'],
    [isPlaceless || page.zipcode !== '', 'Zipcode cannot be empty.', 'zipcode'],
    [isPlaceless || (page.cityid !== '' && page.stateid !== ''), 'Enter valid zipcode.', 'zipcode'],
    [Website === '' || holdsWebAddress(Website), 'Enter valid Website.', 'Website'],
    [fb_messanger === '' || holdsWebAddress(fb_messanger), 'Enter valid Facebook Messenger.', 'fb_messanger'],
    [page.profileType !== '', 'Profile type can not be empty.', 'profileType'],
  ]
}
