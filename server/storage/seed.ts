import type { Database } from './database'

/** A piece of the demo neighbourhood. It is planted once in each database, after all table steps. */
export interface Seed {
  /** Databases remember the seed by this name, so it never changes. */
  name: string
  /** The seeds whose records it needs, as listings need their sellers. */
  after?: Seed[]
  plant(db: Database, options: { cheapPasswords: boolean }): undefined
}
