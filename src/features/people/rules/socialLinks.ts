import type { FieldRule } from '@/toolkit/rules/firstFailing'
import { holdsWebAddress } from '@/toolkit/rules/holdsWebAddress'
import { parseJSONSafely } from '@/toolkit/rules/json'
import type { AppImages } from '@/toolkit/theme/images'

interface NetworkInfo {
  name: string
  logo: keyof typeof AppImages
  placeholder: string
  /** Tells that the typed link is none. */
  problem: string
  /** Its key in `social_link` of a user record, and in the request that saves that. */
  profile: string
  /** Its key in a business page. */
  page: string
  /** Its key in `social_media` of a seller's profile. */
  seller: string
}

/** The networks on which people show themselves, in the order of the form. */
export const socialNetworks = {
  facebook: {
    name: 'Facebook',
    logo: 'fb',
    placeholder: 'Facebook page',
    problem: 'Enter valid facebook link.',
    profile: 'fb_page',
    page: 'facebook_link',
    seller: 'facebook_link',
  },
  twitter: {
    name: 'Twitter',
    logo: 'x',
    placeholder: 'Twitter Profile',
    problem: 'Enter valid twitter link.',
    profile: 'twitter_page',
    page: 'twiter_link',
    seller: 'twiter_link',
  },
  linkedin: {
    name: 'LinkedIn',
    logo: 'linkedin',
    placeholder: 'Linkedin Profile',
    problem: 'Enter valid linkedin link.',
    profile: 'linkedin_page',
    page: 'linked_in_link',
    seller: 'linkedin_link',
  },
  yelp: {
    name: 'Yelp',
    logo: 'yelp',
    placeholder: 'Yelp Profile',
    problem: 'Enter valid yelp link.',
    profile: 'yelp_page',
    page: 'yelp_link',
    seller: 'yelp_link',
  },
  google: {
    name: 'Google',
    logo: 'google',
    placeholder: 'Google URL',
    problem: 'Enter valid google link.',
    profile: 'google_page',
    page: 'google_link',
    seller: 'google_link',
  },
  instagram: {
    name: 'Instagram',
    logo: 'instagram',
    placeholder: 'Instagram profile',
    problem: 'Enter valid instagram link.',
    profile: 'insta_page',
    page: 'insta_link',
    seller: 'insta_link',
  },
  tiktok: {
    name: 'TikTok',
    logo: 'tiktok',
    placeholder: 'Tiktok profile',
    problem: 'Enter valid tiktok link.',
    profile: 'toktok_page',
    page: 'ticktok_link',
    seller: 'ticktok_link',
  },
} as const satisfies Record<string, NetworkInfo>

export type Network = keyof typeof socialNetworks

export const networks = Object.keys(socialNetworks) as Network[]

/** The order of the logos on a store page, and on one's own profile. */
export const storeOrder: Network[] = ['facebook', 'instagram', 'tiktok', 'linkedin', 'twitter', 'yelp', 'google']
export const profileOrder: Network[] = ['twitter', 'facebook', 'linkedin', 'yelp', 'google', 'instagram', 'tiktok']

/** A person's link on each network, as typed. Empty where there is none. */
export type SocialLinks = Record<Network, string>

/** The three records that hold links, each under keys of its own. */
type Holder = 'profile' | 'page' | 'seller'
export type LinkFields<Where extends Holder> = Record<(typeof socialNetworks)[Network][Where], string>

/** Older records hold the text "null" where there is no link. */
const readLink = (link: unknown) => (typeof link === 'string' && link !== 'null' ? link : '')

const eachNetwork = (linkOf: (network: Network) => string) =>
  Object.fromEntries(networks.map((network) => [network, linkOf(network)])) as SocialLinks

/** The links that a record holds. */
export const readLinks = <Where extends Holder>(
  where: Where,
  record: { [Key in keyof LinkFields<Where>]?: string | null } | null | undefined,
): SocialLinks =>
  eachNetwork((network) => readLink((record as Record<string, unknown> | null)?.[socialNetworks[network][where]]))

/** The links in the `social_link` of a user or seller. */
export const readSocialLink = (json: string | null | undefined) =>
  readLinks('profile', parseJSONSafely<LinkFields<'profile'>>(json))

/** The links as the fields of a record. */
export const linkFields = <Where extends Holder>(where: Where, links: SocialLinks) =>
  Object.fromEntries(networks.map((network) => [socialNetworks[network][where], links[network]])) as LinkFields<Where>

/** For each network the first link that one of several records holds. */
export const firstLinks = (...sources: SocialLinks[]): SocialLinks =>
  eachNetwork((network) => sources.map((links) => links[network]).find(Boolean) ?? '')

const checked: Network[] = ['facebook', 'instagram', 'tiktok', 'twitter', 'linkedin', 'yelp', 'google']

export const socialLinkRules = (links: SocialLinks) =>
  checked.map((network): FieldRule<Network> => [
    links[network] === '' || holdsWebAddress(links[network]),
    socialNetworks[network].problem,
    network,
  ])
