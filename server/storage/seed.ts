import type { Database } from './database'

/**
 * A piece of the demo neighbourhood, planted once in each database, after all table steps. What is added to a
 * published seed would never reach the databases that exist, so it is a new seed. An unpublished one is edited, and
 * `--fresh` shows the result.
 */
export interface Seed {
  /** Databases remember the seed by this name, so it never changes. */
  name: string
  /** The seeds whose records it needs, as listings need their sellers. */
  after?: Seed[]
  plant(db: Database, options: { cheapPasswords: boolean }): undefined
}
