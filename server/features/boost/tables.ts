import type { Tables } from '../../storage/tables'

export const boostTables: Tables = {
  name: 'boost',
  steps: {
    1: `
      /* The one extra tab that a member may give their store page. It outlives the membership. */
      CREATE TABLE premium_tab (
        tab_id TEXT PRIMARY KEY,
        user_id TEXT NOT NULL UNIQUE REFERENCES user (user_id) ON DELETE CASCADE,
        tab_name TEXT NOT NULL,
        status TEXT NOT NULL DEFAULT '0'
      );
    `,
  },
}
