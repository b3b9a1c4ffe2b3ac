/*
 * Creates the tables for placements and slides in numbered steps. The statements have no IF NOT
 * EXISTS, so a step fails on a database that already has its table, and each can run only once
 * there.
 */
import type { Tables } from '../../storage/tables'

export const marketplaceTables: Tables = {
  name: 'marketplace',
  steps: {
    1: `
      /* Advertisements and suggestions stand in lists of one kind: "marketplace", "feed", "events"… */
      CREATE TABLE placement (
        placement_id TEXT PRIMARY KEY,
        list TEXT NOT NULL,
        kind TEXT NOT NULL CHECK (kind IN ('ads', 'suggestion')),
        positions TEXT NOT NULL,
        content TEXT NOT NULL
      );
      CREATE INDEX placement_of_list ON placement (list, kind);
    `,
    2: `
      CREATE TABLE slide (
        slider_id TEXT PRIMARY KEY,
        image TEXT NOT NULL,
        title TEXT NOT NULL,
        link TEXT NOT NULL,
        views INTEGER NOT NULL DEFAULT 0
      );
    `,
  },
}
