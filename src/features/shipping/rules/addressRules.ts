import type { FieldRule } from '@/toolkit/rules/firstFailing'
import type { PostalAddress } from '../types'

type Rules = FieldRule<keyof PostalAddress>[]

const isGiven = (text: string | null) => Boolean(text?.trim())

/** How many characters the server takes in each line of an address. */
export const longestAddressLine = 200

/** For every form that asks for an address. */
export const lengthRules = (address: Omit<PostalAddress, 'state' | 'zipcode'>) =>
  (['name', 'addressLine1', 'addressLine2', 'city'] as const).map((field): FieldRule<typeof field> => [
    (address[field] ?? '').trim().length <= longestAddressLine,
    `This line is too long. Please use ${longestAddressLine} characters at most.`,
    field,
  ])

export const shippingRules = (address: PostalAddress & { isZipcodeVerified: boolean }): Rules => [
  [isGiven(address.name), 'Please enter your name.', 'name'],
  [isGiven(address.addressLine1), 'Please enter address.', 'addressLine1'],
  [isGiven(address.zipcode), 'Please enter zipcode.', 'zipcode'],
  [address.zipcode.length >= 5, 'Please enter valid zipcode.', 'zipcode'],
  [address.isZipcodeVerified, 'Zipcode not verified.', 'zipcode'],
  [isGiven(address.city), 'Please enter city.', 'city'],
  ...lengthRules(address),
]

/** For a zip code that has been found to be served, and so is complete. */
export const homeDeliveryRules = (address: PostalAddress): Rules => [
  [isGiven(address.city), 'Please enter city.', 'city'],
  [(address.city ?? '').length >= 2, 'Invalid city.', 'city'],
  [isGiven(address.name), 'Please enter your name.', 'name'],
  [isGiven(address.addressLine1), 'Please enter address.', 'addressLine1'],
  ...lengthRules(address),
]
