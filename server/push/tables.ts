/*
 * Creates the outbox table in step 1; SQLite numbers a row that comes without an `id`.
 */
import type { Tables } from '../storage/tables'

export const outboxTables: Tables = {
  name: 'outbox',
  steps: {
    1: `
      CREATE TABLE outbox (
        id INTEGER PRIMARY KEY,
        kind TEXT NOT NULL,
        recipient TEXT NOT NULL,
        content TEXT NOT NULL,
        sent_at TEXT NOT NULL
      );
    `,
  },
}
