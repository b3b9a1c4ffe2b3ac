/*
 * Defines the tables for communities, their members and the people barred from founding, in
 * numbered steps that build on each other. Deleting a user also deletes the communities they
 * created, and with a community go its memberships. The key of membership allows one row for each
 * person and community, which the upsert on joining relies on; having no row means that somebody
 * is neither in, waiting nor rejected.
 */
import type { Tables } from '../../storage/tables'

/**
 * Step 2 alters the table from step 1, so it has to run after it. SQLite adds a NOT NULL column
 * only with a default other than null; communities that exist by then get an empty list of rules
 * and no payment.
 */
export const communityTables: Tables = {
  name: 'communities',
  steps: {
    1: `
      CREATE TABLE community (
        community_id TEXT PRIMARY KEY,
        create_by TEXT NOT NULL REFERENCES user (user_id) ON DELETE CASCADE,
        group_name TEXT NOT NULL,
        description TEXT NOT NULL DEFAULT '',
        image TEXT NOT NULL DEFAULT '',
        category_id TEXT NOT NULL,
        /* What it costs to share an item into it; 0 unless it is a paid community. */
        share_cents INTEGER NOT NULL DEFAULT 0,
        auto_approve TEXT NOT NULL DEFAULT '1',
        is_questionnaire TEXT NOT NULL DEFAULT '0',
        status TEXT NOT NULL DEFAULT '1',
        city_id TEXT NOT NULL DEFAULT '',
        state_id TEXT NOT NULL DEFAULT '',
        /* JSON lists. */
        tag TEXT NOT NULL DEFAULT '[]',
        location TEXT NOT NULL DEFAULT '[]',
        questionnaire TEXT NOT NULL DEFAULT '[]',
        created_at TEXT NOT NULL
      );
      CREATE INDEX community_of_creator ON community (create_by);

      /* The creator has a row too. */
      CREATE TABLE membership (
        user_id TEXT NOT NULL REFERENCES user (user_id) ON DELETE CASCADE,
        community_id TEXT NOT NULL REFERENCES community (community_id) ON DELETE CASCADE,
        state TEXT NOT NULL CHECK (state IN ('pending', 'member', 'rejected')),
        /* The community's questions with this person's answers, as JSON. */
        answer TEXT NOT NULL DEFAULT '',
        created_at TEXT NOT NULL,
        PRIMARY KEY (user_id, community_id)
      ) WITHOUT ROWID;
      CREATE INDEX membership_of_community ON membership (community_id, state);
    `,
    2: `
      /* JSON list of titles and descriptions, as the people who run a community have written them. */
      ALTER TABLE community ADD COLUMN rules TEXT NOT NULL DEFAULT '[]';
      /* The payment for its category, once there was one. */
      ALTER TABLE community ADD COLUMN paid_id TEXT NOT NULL DEFAULT '';

      /* People who may found no communities. */
      CREATE TABLE barred_founder (
        user_id TEXT PRIMARY KEY REFERENCES user (user_id) ON DELETE CASCADE
      ) WITHOUT ROWID;
    `,
  },
}
