/*
 * Declares two tables of the shell: settings, one row per name, and clicks. A click outlives its
 * user, because deleting the user row only sets user_id to null. The second step adds the index by
 * which SQLite finds those rows without scanning the table.
 */
import type { Tables } from '../../storage/tables'

export const shellTables: Tables = {
  name: 'shell',
  steps: {
    1: `
      /* What was set otherwise than below. */
      CREATE TABLE setting (name TEXT PRIMARY KEY, value TEXT NOT NULL) WITHOUT ROWID;

      /* Presses of buttons, counted to learn what people use. Guests are known by their device alone. */
      CREATE TABLE click (
        click_id TEXT PRIMARY KEY,
        user_id TEXT REFERENCES user (user_id) ON DELETE SET NULL,
        type TEXT NOT NULL,
        button_click TEXT NOT NULL,
        zipcode TEXT NOT NULL,
        device_id TEXT NOT NULL,
        clicked_at TEXT NOT NULL
      );
    `,
    2: `
      /* Finds them when their person leaves. */
      CREATE INDEX click_of_user ON click (user_id);
    `,
  },
}
