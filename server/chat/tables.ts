/*
 * Lays out the chat's storage as numbered SQL steps, each building on the tables of the one
 * before: step 2 splits the whole records of step 1 into one row per child and one per message,
 * and must copy them before it drops the old table.
 */
import type { Tables } from '../storage/tables'

/**
 * Messages are renumbered from 0 without gaps, so keys 3, 9 and 10 become 0, 1 and 2; the cast
 * keeps 10 after 9, and entries that are not objects drop out before the counting. The index of
 * step 3 relies on this, as it holds only number 0, the first message of a room. Children are
 * copied with `->`, which keeps them as JSON, so a text keeps its quotes.
 */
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
    2: `
      /* A room's counters, presence and marks, and a person's lists. Values are JSON. */
      CREATE TABLE chat_child (
        collection TEXT NOT NULL,
        id TEXT NOT NULL,
        name TEXT NOT NULL,
        value TEXT NOT NULL,
        PRIMARY KEY (collection, id, name)
      ) WITHOUT ROWID;

      CREATE TABLE chat_message (
        room TEXT NOT NULL,
        number INTEGER NOT NULL,
        value TEXT NOT NULL,
        PRIMARY KEY (room, number)
      ) WITHOUT ROWID;

      INSERT INTO chat_child
        SELECT collection, record.id, child.key, record.value -> child.fullkey
        FROM chat_record AS record, json_each(record.value) AS child
        WHERE child.key IS NOT NULL AND NOT (collection = 'CHATROOMS' AND child.key = 'MESSAGES');

      INSERT INTO chat_message
        SELECT record.id, row_number() OVER (PARTITION BY record.id ORDER BY CAST(message.key AS INTEGER)) - 1, message.value
        FROM chat_record AS record, json_each(record.value, '$.MESSAGES') AS message
        WHERE collection = 'CHATROOMS' AND message.type = 'object';

      DROP TABLE chat_record;
    `,
    3: `CREATE INDEX chat_beginning ON chat_message (value ->> 'createdAt') WHERE number = 0;`,
  },
}
