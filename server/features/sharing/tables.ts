/*
 * Builds up the tables that record where items are shared, in numbered steps. A database that has
 * done some of them runs just the rest, so a change belongs into a new step, not into one that has
 * already run.
 */
import type { Tables } from '../../storage/tables'
import { communityTables } from '../communities/tables'

/**
 * Comes after the community tables, whose rows it refers to. `kind` and `item_id` name an item
 * together and have no foreign key, since items of different kinds share these tables. In step 5
 * an existing share wins over a begun one, and the join drops what was begun in a community that
 * is gone.
 */
export const sharingTables: Tables = {
  name: 'sharing',
  after: [communityTables],
  steps: {
    1: `
      /* The communities that an item is in. All rows of an item agree on whether it is for their members only. */
      CREATE TABLE community_share (
        kind TEXT NOT NULL,
        item_id TEXT NOT NULL,
        community_id TEXT NOT NULL REFERENCES community (community_id) ON DELETE CASCADE,
        members_only INTEGER NOT NULL,
        created_at TEXT NOT NULL,
        PRIMARY KEY (kind, item_id, community_id)
      ) WITHOUT ROWID;
      CREATE INDEX share_of_community ON community_share (community_id, created_at DESC);

      /* What a premium tab shows. */
      CREATE TABLE tab_share (
        tab_id TEXT NOT NULL REFERENCES premium_tab (tab_id) ON DELETE CASCADE,
        kind TEXT NOT NULL,
        item_id TEXT NOT NULL,
        created_at TEXT NOT NULL,
        PRIMARY KEY (tab_id, kind, item_id)
      ) WITHOUT ROWID;
    `,
    2: `
      /* Finds them when their item is deleted. */
      CREATE INDEX tab_share_of_item ON tab_share (kind, item_id);
    `,
    3: `CREATE INDEX share_by_time ON community_share (kind, created_at DESC);`,
    4: `
      /* The community in which an item was begun, but isn't yet: that costs a fee, say. Until its owner decides, it is theirs. */
      CREATE TABLE begun_share (
        kind TEXT NOT NULL,
        item_id TEXT NOT NULL,
        community_id TEXT NOT NULL,
        PRIMARY KEY (kind, item_id)
      ) WITHOUT ROWID;
    `,
    5: `
      /* What was begun in a community is for that from now on, whatever it costs to share there. Nobody else has read it. */
      INSERT OR IGNORE INTO community_share (kind, item_id, community_id, members_only, created_at)
        SELECT kind, item_id, community_id, 1, datetime('now') FROM begun_share JOIN community USING (community_id);
      DROP TABLE begun_share;
    `,
  },
}
