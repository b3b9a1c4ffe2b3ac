import type { Tables } from '../../storage/tables'

export const peopleTables: Tables = {
  name: 'people',
  steps: {
    1: `
      CREATE TABLE follow (
        follower_id TEXT NOT NULL REFERENCES user (user_id) ON DELETE CASCADE,
        followed_id TEXT NOT NULL REFERENCES user (user_id) ON DELETE CASCADE,
        created_at TEXT NOT NULL,
        PRIMARY KEY (follower_id, followed_id)
      );
      CREATE INDEX follower_of_user ON follow (followed_id);

      /* What people think of each other, after an order or on a store page. */
      CREATE TABLE person_rating (
        rating_id TEXT PRIMARY KEY,
        user_id TEXT NOT NULL REFERENCES user (user_id) ON DELETE CASCADE,
        author_id TEXT NOT NULL REFERENCES user (user_id) ON DELETE CASCADE,
        stars REAL NOT NULL CHECK (stars BETWEEN 0.5 AND 5),
        review TEXT NOT NULL DEFAULT '',
        created_at TEXT NOT NULL
      );
      CREATE INDEX rating_of_user ON person_rating (user_id, stars);
    `,
    2: `
      /* A person has one rating of another, and it may be without a star. */
      CREATE TABLE rating_of_person (
        user_id TEXT NOT NULL REFERENCES user (user_id) ON DELETE CASCADE,
        author_id TEXT NOT NULL REFERENCES user (user_id) ON DELETE CASCADE,
        stars REAL NOT NULL CHECK (stars BETWEEN 0 AND 5),
        review TEXT NOT NULL DEFAULT '',
        created_at TEXT NOT NULL,
        PRIMARY KEY (user_id, author_id)
      ) WITHOUT ROWID;

      INSERT OR REPLACE INTO rating_of_person
        SELECT user_id, author_id, stars, review, created_at FROM person_rating ORDER BY created_at, rowid;

      DROP TABLE person_rating;
    `,
  },
}
