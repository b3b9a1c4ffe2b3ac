import type { Tables } from '../../storage/tables'

export const accountTables: Tables = {
  name: 'accounts',
  steps: {
    1: `
      CREATE TABLE user (
        user_id TEXT PRIMARY KEY,
        email TEXT NOT NULL UNIQUE COLLATE NOCASE,
        first_name TEXT NOT NULL,
        password_hash TEXT,
        zipcode TEXT NOT NULL DEFAULT '',
        country_id TEXT NOT NULL DEFAULT 'US',
        is_subscription TEXT NOT NULL DEFAULT '0',
        subscription_id TEXT NOT NULL DEFAULT '',
        stripe_customer_id TEXT NOT NULL DEFAULT '',
        payment_method_id TEXT NOT NULL DEFAULT '',
        profile TEXT NOT NULL DEFAULT '',
        about_store TEXT NOT NULL DEFAULT '',
        store TEXT NOT NULL DEFAULT '',
        store_link TEXT NOT NULL DEFAULT '',
        remember_shipping TEXT NOT NULL DEFAULT '0',
        remember_card TEXT NOT NULL DEFAULT '0',
        user_comment TEXT NOT NULL DEFAULT '',
        verified TEXT NOT NULL DEFAULT '0',
        verified_provela TEXT NOT NULL DEFAULT '0',
        seller_status TEXT NOT NULL DEFAULT '1',
        social_link TEXT NOT NULL DEFAULT '',
        email_setting TEXT NOT NULL DEFAULT '1',
        notification TEXT NOT NULL DEFAULT '1',
        created_at TEXT NOT NULL
      );

      /* Accounts elsewhere that open one of ours. */
      CREATE TABLE social_identity (
        provider TEXT NOT NULL,
        subject TEXT NOT NULL,
        user_id TEXT NOT NULL REFERENCES user (user_id) ON DELETE CASCADE,
        PRIMARY KEY (provider, subject)
      ) WITHOUT ROWID;

      /* Phones on which nobody has signed in. */
      CREATE TABLE guest_device (
        device_id TEXT PRIMARY KEY,
        device_token TEXT NOT NULL DEFAULT '',
        zipcode TEXT NOT NULL DEFAULT ''
      ) WITHOUT ROWID;

      /* Tokens are kept as their hashes: whoever reads the database can't sign in with them. */
      CREATE TABLE session (
        token_hash TEXT PRIMARY KEY,
        user_id TEXT NOT NULL REFERENCES user (user_id) ON DELETE CASCADE,
        device_token TEXT NOT NULL DEFAULT '',
        created_at TEXT NOT NULL
      ) WITHOUT ROWID;
      CREATE INDEX session_of_user ON session (user_id);

      /* Passwords that were tried of late and didn't open the account of their address. */
      CREATE TABLE password_try (email TEXT NOT NULL COLLATE NOCASE, tried_at TEXT NOT NULL);
      CREATE INDEX try_of_address ON password_try (email);

      /* One-time codes that prove who reads an address. The newest one counts; a used one is gone. */
      CREATE TABLE one_time_code (
        id INTEGER PRIMARY KEY,
        purpose TEXT NOT NULL,
        email TEXT NOT NULL COLLATE NOCASE,
        code_hash TEXT NOT NULL,
        tries INTEGER NOT NULL DEFAULT 0,
        sent_at TEXT NOT NULL
      );
      CREATE INDEX code_of_address ON one_time_code (email, purpose, id);
    `,
    2: `
      /* A store's link depends on where the app runs, so each answer writes it. */
      ALTER TABLE user DROP COLUMN store_link;

      /* What becomes of a person's comments: "0" published, "2" refused, anything else held for the reviewer. */
      ALTER TABLE user DROP COLUMN user_comment;
      ALTER TABLE user ADD COLUMN user_comment TEXT NOT NULL DEFAULT '0';
    `,
    3: `
      /* The address that a buyer has asked to be filled in at the next purchase. */
      ALTER TABLE user ADD remember_shipping_details TEXT NOT NULL DEFAULT '0';
      ALTER TABLE user ADD shipping_name TEXT NOT NULL DEFAULT '';
      ALTER TABLE user ADD shipping_address1 TEXT NOT NULL DEFAULT '';
      ALTER TABLE user ADD shipping_address2 TEXT NOT NULL DEFAULT '';
      ALTER TABLE user ADD shipping_zipcode TEXT NOT NULL DEFAULT '';
    `,
    4: `
      ALTER TABLE user ADD review_last_open_date TEXT NOT NULL DEFAULT '0000-00-00 00:00:00';
    `,
    5: `
      /* NULL until somebody applies for the identity check. There was no way to do so before this step. */
      ALTER TABLE user DROP COLUMN verified_provela;
      ALTER TABLE user ADD verified_provela TEXT;
      ALTER TABLE user ADD is_shop TEXT NOT NULL DEFAULT '0';
      /* Set once the account is deleted. Its emptied row stays, for the orders and words of its person. */
      ALTER TABLE user ADD deleted_at TEXT;
    `,
    6: `
      /* Each login looks for those who used the same device before. */
      CREATE INDEX session_of_device ON session (device_token);
    `,
    7: `
      DROP TABLE password_try;
      ALTER TABLE one_time_code DROP COLUMN tries;
      /* What was tried of late with an address: wrong passwords, wrong codes, and asking for a code. */
      CREATE TABLE account_try (
        email TEXT NOT NULL COLLATE NOCASE,
        what TEXT NOT NULL,
        sender TEXT NOT NULL,
        tried_at TEXT NOT NULL
      );
      CREATE INDEX try_of_address ON account_try (email, what);
      /* Each try forgets those of the day before, and strangers can make very many. */
      CREATE INDEX try_by_time ON account_try (tried_at);
    `,
  },
}
