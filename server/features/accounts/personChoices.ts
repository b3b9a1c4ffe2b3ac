import { latestChoices } from '../../console/latestChoices'
import type { Condition } from '../../storage/conditions'
import type { Database } from '../../storage/database'

/** The people whom a button of the console can be about. Those who have deleted their account are no longer among them. */
export const personChoices = (db: Database, [fits, ...values]: Condition = ['1']) =>
  latestChoices(
    db,
    `SELECT user_id AS id, first_name AS label FROM user WHERE deleted_at IS NULL AND ${fits}`,
    ...values,
  )
