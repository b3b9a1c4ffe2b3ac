import type { Tables } from '../storage/tables'

export const paymentTables: Tables = {
  name: 'payment provider',
  steps: {
    1: `
      CREATE TABLE payment_card (
        id TEXT PRIMARY KEY,
        brand TEXT NOT NULL,
        last4 TEXT NOT NULL,
        exp_month INTEGER NOT NULL,
        exp_year INTEGER NOT NULL,
        customer TEXT,
        refusal TEXT
      );
      CREATE INDEX payment_card_of_customer ON payment_card (customer);

      CREATE TABLE payment_charge (
        id TEXT PRIMARY KEY,
        attempt TEXT NOT NULL UNIQUE,
        card TEXT NOT NULL,
        amount INTEGER NOT NULL,
        refunded INTEGER NOT NULL DEFAULT 0,
        created_at TEXT NOT NULL
      );
    `,
    2: `
      DROP INDEX payment_card_of_customer;
      ALTER TABLE payment_card RENAME customer TO payer;
      ALTER TABLE payment_card ADD saved INTEGER NOT NULL DEFAULT 0;
      /* The used-up token that the card came as. */
      ALTER TABLE payment_card ADD token TEXT;
      CREATE INDEX payment_card_of_payer ON payment_card (payer);
      CREATE UNIQUE INDEX payment_card_of_token ON payment_card (token);

      ALTER TABLE payment_charge ADD payer TEXT NOT NULL DEFAULT '';
    `,
    3: `
      /* People whose bank declines every charge for now. */
      CREATE TABLE payment_failing_payer (payer TEXT PRIMARY KEY) WITHOUT ROWID;

      /* Without its attempt, a unique column that can't be dropped. Nothing was charged before this step. */
      DROP TABLE payment_charge;
      CREATE TABLE payment_charge (
        id TEXT PRIMARY KEY,
        payer TEXT NOT NULL,
        card TEXT NOT NULL,
        amount INTEGER NOT NULL,
        refunded INTEGER NOT NULL DEFAULT 0,
        created_at TEXT NOT NULL
      );
    `,
  },
}
