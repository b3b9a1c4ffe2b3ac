import type { FieldRule } from '@/toolkit/rules/firstFailing'
import type { PostalAddress } from '../types'

type Rules = FieldRule<keyof PostalAddress>[]

const isGiven = (text: string | null) => Boolean(text?.trim())

export const shippingRules = (address: PostalAddress & { isZipcodeVerified: boolean }): Rules => [
  [isGiven(address.name), 'Please enter your name.', 'name'],
  [isGiven(address.addressLine1), 'Please enter address.', 'addressLine1'],
  [isGiven(address.zipcode), 'Please enter zipcode.', 'zipcode'],
  [address.zipcode.length >= 5, 'Please enter valid zipcode.', 'zipcode'],
  [address.isZipcodeVerified, 'Zipcode not verified.', 'zipcode'],
  [isGiven(address.city), 'Please enter city.', 'city'],
]

/** For a zip code that has been found to be served, and so is complete. */
export const homeDeliveryRules = ({ city, name, addressLine1 }: PostalAddress): Rules => [
  [isGiven(city), 'Please enter city.', 'city'],
  [(city ?? '').length >= 2, 'Invalid city.', 'city'],
  [isGiven(name), 'Please enter your name.', 'name'],
  [isGiven(addressLine1), 'Please enter address.', 'addressLine1'],
]
