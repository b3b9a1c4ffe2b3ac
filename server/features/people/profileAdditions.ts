import type { SellerProfileRecord } from '@/features/people/types'
import type { Database } from '../../storage/database'

/** What another feature tells a viewer, or a guest, of a person. The person's own words come first. */
export type ProfileAddition = (db: Database, user_id: string, viewerId?: string) => Partial<SellerProfileRecord>

let additions: readonly ProfileAddition[] = []

/** Called once, with what each feature adds to public profiles. */
export const fillProfiles = (byFeature: readonly ProfileAddition[]) => void (additions = byFeature)

export const addedTo = (...about: Parameters<ProfileAddition>): Partial<SellerProfileRecord> =>
  Object.assign({}, ...additions.map((addition) => addition(...about)))
