/*
 * Plants one waiting identity check, so that the console has something to decide. It goes through
 * the same `apply` as a real request, which also marks the person as pending.
 */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Seed } from '../../../storage/seed'
import { ago, day } from '../../../time'
import { demoPeople, people } from '../../accounts/demoPeople'
import { apply } from '../identity'

/**
 * The pictures lie next to this module, and a missing one throws.
 */
const drawn = (name: string) => readFileSync(join(import.meta.dirname, `${name}.webp`))

/** Grace waits for the reviewer. */
export const demoIdentityCheck: Seed = {
  name: 'identity check',
  after: [demoPeople],
  plant(db) {
    const photos = { identity: drawn('identity'), photo: drawn('selfie') }
    // Dated two days back. Planting it twice would be refused, since a person can apply only once.
    apply(db, people.grace.user_id, photos, ago(2 * day))
  },
}
