import { textFields } from '@/core/api/textFields'
import { parseObjectToArray } from '@/toolkit/rules/json'
import { givenText, isOn } from '@/toolkit/rules/presence'
import { readPerson } from './readPerson'
import type { Seller, SellerProfileRecord } from './types'

/** A profile as the server sends it, alone or inside another record, as a plain record. */
export const readSeller = ({ follow, ...profile }: SellerProfileRecord): Seller => ({
  ...profile,
  ...textFields(profile),
  ...readPerson(profile),
  store: parseObjectToArray(profile.store),
  isFollowed: givenText(follow) ? isOn(follow) : undefined,
  followers: Number(profile.followers) || 0,
  following: Number(profile.following) || 0,
  rating: Number(profile.rating) || 0,
  total_review: Number(profile.total_review) || 0,
})
