import type { Tables } from '../storage/tables'

export const chatTables: Tables = {
  name: 'chat database',
  steps: {
    1: `
      CREATE TABLE chat_record (
        collection TEXT NOT NULL,
        id TEXT NOT NULL,
        value TEXT NOT NULL,
        PRIMARY KEY (collection, id)
      ) WITHOUT ROWID;
    `,
  },
}
