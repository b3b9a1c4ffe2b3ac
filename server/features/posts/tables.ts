/*
 * Lays out the tables of posts and of what people do with them, in numbered steps that build on
 * each other: step 3 drops an index that step 1 has made, so the order counts. Saves and views
 * disappear with their post by cascade. Likes and shares may belong to other kinds of items, so
 * they have no foreign key to a post, and whoever deletes one must clear them too.
 */
import type { Tables } from '../../storage/tables'

/**
 * The keys carry rules: a person has at most one save, view and like for an item, while feed_share
 * has one row for each item and counts in times. Step 2 needs its own index because the unique key
 * of saved_post begins with user_id and does not help to search by post. The index of step 3
 * begins with the order of the lists and also holds the columns they filter by, so rows can be
 * passed over without reading the table.
 */
export const postTables: Tables = {
  name: 'posts',
  steps: {
    1: `
      CREATE TABLE post (
        post_id TEXT PRIMARY KEY,
        user_id TEXT NOT NULL REFERENCES user (user_id) ON DELETE CASCADE,
        post_status TEXT NOT NULL,
        /* Both are HTML. */
        title TEXT NOT NULL,
        caption TEXT NOT NULL DEFAULT '',
        /* The beginning of the title without its markup, for notices and receipts. */
        name TEXT NOT NULL,
        /* The keywords, joined by commas. */
        tags TEXT NOT NULL DEFAULT '',
        /* "0" for none. */
        post_type_id TEXT NOT NULL DEFAULT '0',
        button_id TEXT NOT NULL DEFAULT '0',
        /* What its button opens: a web address, or the author's thing of this kind ("profile" is their store). */
        link TEXT NOT NULL DEFAULT '',
        tag_kind TEXT NOT NULL DEFAULT '',
        tag_id TEXT NOT NULL DEFAULT '',
        media TEXT NOT NULL DEFAULT '[]',
        video_thumbs TEXT NOT NULL DEFAULT '[]',
        zipcode TEXT NOT NULL,
        created_at TEXT NOT NULL,
        schedule_date TEXT NOT NULL DEFAULT '',
        schedule_time TEXT NOT NULL DEFAULT '',
        timezone TEXT NOT NULL DEFAULT '',
        due_at TEXT NOT NULL DEFAULT '',
        search_text TEXT NOT NULL
      );
      CREATE INDEX post_newest ON post (created_at DESC, post_id);
      CREATE INDEX post_of_author ON post (user_id, created_at DESC);

      CREATE TABLE saved_post (
        entry INTEGER PRIMARY KEY,
        user_id TEXT NOT NULL REFERENCES user (user_id) ON DELETE CASCADE,
        post_id TEXT NOT NULL REFERENCES post (post_id) ON DELETE CASCADE,
        UNIQUE (user_id, post_id)
      );

      CREATE TABLE post_view (
        post_id TEXT NOT NULL REFERENCES post (post_id) ON DELETE CASCADE,
        user_id TEXT NOT NULL REFERENCES user (user_id) ON DELETE CASCADE,
        PRIMARY KEY (post_id, user_id)
      ) WITHOUT ROWID;

      /* Of posts, and of whatever else has a card in the feed. */
      CREATE TABLE feed_like (
        kind TEXT NOT NULL,
        item_id TEXT NOT NULL,
        user_id TEXT NOT NULL REFERENCES user (user_id) ON DELETE CASCADE,
        PRIMARY KEY (kind, item_id, user_id)
      ) WITHOUT ROWID;

      /* How often somebody has sent its link to others. */
      CREATE TABLE feed_share (
        kind TEXT NOT NULL,
        item_id TEXT NOT NULL,
        times INTEGER NOT NULL,
        PRIMARY KEY (kind, item_id)
      ) WITHOUT ROWID;
    `,
    2: `
      /* Finds them when their post is deleted. */
      CREATE INDEX save_of_post ON saved_post (post_id);
    `,
    3: `
      /* With all that lists choose by: they read the rows that they show, and no others. */
      DROP INDEX post_newest;
      CREATE INDEX post_newest ON post
        (created_at DESC, post_id, user_id, zipcode, post_status, due_at, search_text);
    `,
  },
}
