/*
 * Declares the storage for chat notices: rows per sender and topic, indexed for that lookup and
 * declared to go when their user is deleted, and a separate table that holds each pushed
 * conversation once.
 */
import type { Tables } from '../../storage/tables'

export const noticeTables: Tables = {
  name: 'chat notices',
  steps: {
    1: `
      /* What people have had the server tell each other of late, for the limits. */
      CREATE TABLE notice (
        sender_id TEXT NOT NULL REFERENCES user (user_id) ON DELETE CASCADE,
        topic TEXT NOT NULL,
        counts_until INTEGER NOT NULL
      );
      CREATE INDEX notice_of_sender ON notice (sender_id, topic);

      /* The conversations that this server has pushed for. Their rooms may lie in a database that it can't read. */
      CREATE TABLE pushed_conversation (chat_str TEXT PRIMARY KEY) WITHOUT ROWID;
    `,
  },
}
