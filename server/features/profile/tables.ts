/*
 * Declares the table for identity checks. Its key is the person, so each has one waiting
 * application at most, which goes with their row.
 */
import type { Tables } from '../../storage/tables'

export const profileTables: Tables = {
  name: 'profile',
  steps: {
    1: `
      /* Applications for the identity check that wait for the reviewer. With the decision they go, photos and all. */
      CREATE TABLE identity_check (
        user_id TEXT PRIMARY KEY REFERENCES user (user_id) ON DELETE CASCADE,
        identity BLOB NOT NULL,
        photo BLOB NOT NULL,
        created_at TEXT NOT NULL
      ) WITHOUT ROWID;
    `,
  },
}
