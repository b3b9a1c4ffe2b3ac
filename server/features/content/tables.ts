/*
 * Defines the tables for comments with their replies, and for the media that each login has been
 * shown of its own items.
 */
import type { Tables } from '../../storage/tables'

/**
 * `names` is part of the key of `media_shown`, so the same list shown again to a login is ignored
 * by `INSERT OR IGNORE` and keeps its first `shown_at`, while a changed list gets a row of its
 * own.
 */
export const commentTables: Tables = {
  name: 'comments',
  steps: {
    1: `
      CREATE TABLE comment (
        comment_id TEXT PRIMARY KEY,
        kind TEXT NOT NULL,
        item_id TEXT NOT NULL,
        /* NULL for all but replies. */
        parent_id TEXT REFERENCES comment (comment_id) ON DELETE CASCADE,
        user_id TEXT NOT NULL REFERENCES user (user_id) ON DELETE CASCADE,
        text TEXT NOT NULL,
        /* "1" published, "0" waiting for the reviewer. */
        status TEXT NOT NULL,
        created_at TEXT NOT NULL
      );
      CREATE INDEX comment_of_item ON comment (kind, item_id, created_at);
      CREATE INDEX reply_of_comment ON comment (parent_id);
    `,
    2: `
      /* Which media of their own items people have been shown, by login: JSON lists of names, and since when in milliseconds. */
      CREATE TABLE media_shown (
        token_hash TEXT NOT NULL REFERENCES session (token_hash) ON DELETE CASCADE,
        kind TEXT NOT NULL,
        item_id TEXT NOT NULL,
        names TEXT NOT NULL,
        shown_at INTEGER NOT NULL,
        PRIMARY KEY (token_hash, kind, item_id, names)
      ) WITHOUT ROWID;
    `,
  },
}
