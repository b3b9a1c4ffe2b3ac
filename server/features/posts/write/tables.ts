/*
 * Declares the tables of post types and their buttons, each button belonging to one type, declared
 * to be deleted with it, and indexed by type for quick lookup.
 */
import type { Tables } from '../../../storage/tables'

export const postTypeTables: Tables = {
  name: 'postTypes',
  steps: {
    1: `
      CREATE TABLE post_type (
        type_id TEXT PRIMARY KEY,
        type_name TEXT NOT NULL
      ) WITHOUT ROWID;

      /* What a post of that type can invite to. A post has one of them, or none. */
      CREATE TABLE post_button (
        button_id TEXT PRIMARY KEY,
        type_id TEXT NOT NULL REFERENCES post_type (type_id) ON DELETE CASCADE,
        button_name TEXT NOT NULL
      ) WITHOUT ROWID;
      CREATE INDEX button_of_type ON post_button (type_id);
    `,
  },
}
