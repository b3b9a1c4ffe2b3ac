/*
 * Declares the tables behind payments and their retries, in numbered steps. Payments and refunds
 * share `payment`, where a refund points to the row that it gives back, while `payment_attempt`
 * holds the latest request and answer of each attempt. Later steps alter what step 1 creates, so
 * they depend on its having run.
 */
import type { Tables } from '../../storage/tables'

/**
 * SQLite adds a NOT NULL column only with a default that isn't null, hence the '' and '{}' that
 * older rows receive. An empty digest therefore means that none was named. The key pairs person
 * and attempt, so two people may use the same attempt id.
 */
export const paymentListTables: Tables = {
  name: 'payments',
  steps: {
    1: `
      /* What people have paid and got back. Amounts are cents, and positive in both. */
      CREATE TABLE payment (
        payment_id TEXT PRIMARY KEY,
        user_id TEXT NOT NULL REFERENCES user (user_id) ON DELETE CASCADE,
        /* The provider's ids. */
        charge TEXT NOT NULL,
        card TEXT NOT NULL,
        amount INTEGER NOT NULL,
        name TEXT NOT NULL,
        type TEXT NOT NULL,
        /* Set in a refund: the payment that it gives back. */
        refund_of TEXT REFERENCES payment (payment_id),
        created_at TEXT NOT NULL
      );
      CREATE INDEX payment_of_user ON payment (user_id, created_at);
      CREATE INDEX refund_of_payment ON payment (refund_of) WHERE refund_of IS NOT NULL;

      /* The answer that a paid request has got, for its retries. */
      CREATE TABLE payment_attempt (
        user_id TEXT NOT NULL REFERENCES user (user_id) ON DELETE CASCADE,
        attempt_id TEXT NOT NULL,
        path TEXT NOT NULL,
        answer TEXT NOT NULL,
        PRIMARY KEY (user_id, attempt_id)
      ) WITHOUT ROWID;
    `,
    2: `
      /* The id of what was paid for. The type tells where it is kept, and it may be deleted by now. */
      ALTER TABLE payment ADD paid_for TEXT NOT NULL DEFAULT '';
      CREATE INDEX payment_of_thing ON payment (paid_for);
    `,
    3: `
      /* All that the request asked for, as JSON, and the id of the record that came of it. */
      ALTER TABLE payment_attempt ADD asked TEXT NOT NULL DEFAULT '{}';
      ALTER TABLE payment_attempt ADD made TEXT;
      CREATE INDEX attempt_of_record ON payment_attempt (made);
    `,
    4: `
      /* The app's own short form of what was asked for last, and what its person is told of that. */
      ALTER TABLE payment_attempt ADD digest TEXT NOT NULL DEFAULT '';
      ALTER TABLE payment_attempt ADD words TEXT NOT NULL DEFAULT '';
    `,
  },
}
