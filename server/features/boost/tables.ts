/*
 * Defines the storage of boosts, free boosts, premium tabs and subscriptions, in numbered steps
 * that build on each other. Rows that name a user go when the user is deleted, while a boost
 * refers to its item only by kind and id, with no foreign key.
 */
import type { Tables } from '../../storage/tables'

/**
 * A user may have many ended subscriptions but one active row, so the old one must be ended before
 * the next is inserted, or the unique index rejects it. The columns added in step 2 need their
 * default because SQLite adds no NOT NULL column without one.
 */
export const boostTables: Tables = {
  name: 'boost',
  steps: {
    1: `
      /* Boosts and promotions. An item has one row, which stays when its time is over. */
      CREATE TABLE boost (
        kind TEXT NOT NULL,
        item_id TEXT NOT NULL,
        /* Higher in a later boost, also within the same second. */
        turn INTEGER NOT NULL,
        ends_at TEXT NOT NULL,
        PRIMARY KEY (kind, item_id)
      ) WITHOUT ROWID;
      CREATE INDEX boost_running ON boost (kind, ends_at, turn);

      /* When a member who has had a free boost gets the next one. */
      CREATE TABLE free_boost (
        user_id TEXT PRIMARY KEY REFERENCES user (user_id) ON DELETE CASCADE,
        next_at TEXT NOT NULL
      ) WITHOUT ROWID;

      /* The one extra tab that a member may give their store page. It outlives the membership. */
      CREATE TABLE premium_tab (
        tab_id TEXT PRIMARY KEY,
        user_id TEXT NOT NULL UNIQUE REFERENCES user (user_id) ON DELETE CASCADE,
        tab_name TEXT NOT NULL,
        status TEXT NOT NULL DEFAULT '0'
      );

      CREATE TABLE subscription (
        subscription_id TEXT PRIMARY KEY,
        user_id TEXT NOT NULL REFERENCES user (user_id) ON DELETE CASCADE,
        /* The provider's id of the means that pays each month. */
        card TEXT NOT NULL,
        status TEXT NOT NULL DEFAULT 'active',
        period_end TEXT NOT NULL
      );
      CREATE UNIQUE INDEX active_subscription_of_user ON subscription (user_id) WHERE status = 'active';
      CREATE INDEX due_subscription ON subscription (period_end) WHERE status = 'active';
    `,
    2: `
      /* What the last free boost went to. */
      ALTER TABLE free_boost ADD kind TEXT NOT NULL DEFAULT '';
      ALTER TABLE free_boost ADD item_id TEXT NOT NULL DEFAULT '';
    `,
  },
}
