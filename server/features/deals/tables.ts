import type { Tables } from '../../storage/tables'

export const dealTables: Tables = {
  name: 'deals',
  steps: {
    1: `
      CREATE TABLE deal (
        deals_id TEXT PRIMARY KEY,
        user_id TEXT NOT NULL REFERENCES user (user_id) ON DELETE CASCADE,
        deals_name TEXT NOT NULL,
        category_id TEXT NOT NULL,
        service_type TEXT NOT NULL,
        type TEXT NOT NULL,
        venue_location TEXT NOT NULL DEFAULT '',
        city TEXT NOT NULL DEFAULT '',
        state TEXT NOT NULL DEFAULT '',
        zipcode TEXT NOT NULL DEFAULT '',
        description TEXT NOT NULL DEFAULT '',
        highlight_text TEXT NOT NULL DEFAULT '',
        instructions TEXT NOT NULL DEFAULT '',
        /* JSON text as the form sends it. */
        tags TEXT NOT NULL DEFAULT '',
        business_name TEXT NOT NULL DEFAULT '',
        business_website TEXT NOT NULL DEFAULT '',
        about_business TEXT NOT NULL DEFAULT '',
        type_of_business TEXT NOT NULL DEFAULT '',
        /* Wall clock times. */
        start_date TEXT NOT NULL,
        exp_date TEXT NOT NULL,
        limit_pur_per_person TEXT NOT NULL DEFAULT '5',
        allow_multiple TEXT NOT NULL DEFAULT '1',
        code_type TEXT NOT NULL DEFAULT '',
        discount_code TEXT NOT NULL DEFAULT '',
        discount_type TEXT NOT NULL DEFAULT '',
        discount_value TEXT NOT NULL DEFAULT '',
        media TEXT NOT NULL DEFAULT '[]',
        video_thumbs TEXT NOT NULL DEFAULT '[]',
        deals_status TEXT NOT NULL,
        created_at TEXT NOT NULL,
        /* Worked out when the deal is saved, for the lists. */
        search_text TEXT NOT NULL
      );
      CREATE INDEX deal_newest ON deal (created_at DESC, deals_id);
      CREATE INDEX deal_of_user ON deal (user_id, created_at DESC);

      CREATE TABLE deal_option (
        id TEXT PRIMARY KEY,
        deals_id TEXT NOT NULL REFERENCES deal (deals_id) ON DELETE CASCADE,
        place INTEGER NOT NULL,
        option_title TEXT NOT NULL,
        /* Amounts have two decimals. The last three follow from the first two. */
        regular_price TEXT NOT NULL,
        discount_percentage TEXT NOT NULL,
        buyer_amount TEXT NOT NULL,
        seller_amount TEXT NOT NULL,
        vicinora_amount TEXT NOT NULL,
        maximum_sell INTEGER NOT NULL,
        /* Without the vouchers that were given back. */
        sold INTEGER NOT NULL DEFAULT 0,
        UNIQUE (deals_id, place)
      );

      CREATE TABLE saved_deal (
        /* Counts up, and so gives the order. */
        entry INTEGER PRIMARY KEY,
        user_id TEXT NOT NULL REFERENCES user (user_id) ON DELETE CASCADE,
        deals_id TEXT NOT NULL REFERENCES deal (deals_id) ON DELETE CASCADE,
        UNIQUE (user_id, deals_id)
      );

      /* Who has looked at a deal, and who has used a coupon or an offer. */
      CREATE TABLE deal_view (
        deals_id TEXT NOT NULL REFERENCES deal (deals_id) ON DELETE CASCADE,
        user_id TEXT NOT NULL REFERENCES user (user_id) ON DELETE CASCADE,
        PRIMARY KEY (deals_id, user_id)
      ) WITHOUT ROWID;
      CREATE TABLE deal_use (
        deals_id TEXT NOT NULL REFERENCES deal (deals_id) ON DELETE CASCADE,
        user_id TEXT NOT NULL REFERENCES user (user_id) ON DELETE CASCADE,
        used_at TEXT NOT NULL,
        PRIMARY KEY (deals_id, user_id)
      ) WITHOUT ROWID;

      /* A purchase keeps its own names and prices. Amounts are cents. */
      CREATE TABLE deal_purchase (
        order_id TEXT PRIMARY KEY,
        deals_id TEXT NOT NULL REFERENCES deal (deals_id) ON DELETE CASCADE,
        /* The buyer. */
        user_id TEXT NOT NULL REFERENCES user (user_id) ON DELETE CASCADE,
        deals_order_status TEXT NOT NULL,
        /* NULL if nothing was to be paid. */
        payment_id TEXT REFERENCES payment (payment_id),
        order_date TEXT NOT NULL
      );
      CREATE INDEX deal_purchase_of_user ON deal_purchase (user_id, order_date DESC);
      CREATE INDEX deal_purchase_of_deal ON deal_purchase (deals_id);

      CREATE TABLE deal_purchase_line (
        order_id TEXT NOT NULL REFERENCES deal_purchase (order_id) ON DELETE CASCADE,
        place INTEGER NOT NULL,
        option_id TEXT NOT NULL,
        option_name TEXT NOT NULL,
        quantity INTEGER NOT NULL,
        /* Of one voucher: what the buyer paid, and the seller's share of it. */
        buyer_cents INTEGER NOT NULL,
        seller_cents INTEGER NOT NULL,
        PRIMARY KEY (order_id, place)
      ) WITHOUT ROWID;

      CREATE TABLE deal_voucher (
        id TEXT PRIMARY KEY,
        order_id TEXT NOT NULL,
        place INTEGER NOT NULL,
        /* NULL until it is used. */
        redeemed_at TEXT,
        FOREIGN KEY (order_id, place) REFERENCES deal_purchase_line (order_id, place) ON DELETE CASCADE
      );
      CREATE INDEX voucher_of_purchase ON deal_voucher (order_id, place);
    `,
    2: `
      /* Finds them when their deal is deleted. */
      CREATE INDEX save_of_deal ON saved_deal (deals_id);
    `,
    3: `
      /* With all that lists choose by: they read the rows that they show, and no others. */
      DROP INDEX deal_newest;
      CREATE INDEX deal_newest ON deal
        (created_at DESC, deals_id, user_id, zipcode, type, start_date, exp_date, deals_status, search_text);
    `,
    4: `
      /* Worked out when the deal is saved, for the lists: the time zone of its place, and its days in UTC. */
      ALTER TABLE deal ADD timezone TEXT NOT NULL DEFAULT '';
      ALTER TABLE deal ADD starts_at TEXT NOT NULL DEFAULT '';
      ALTER TABLE deal ADD ends_at TEXT NOT NULL DEFAULT '';
      DROP INDEX deal_newest;
      CREATE INDEX deal_newest ON deal
        (created_at DESC, deals_id, user_id, zipcode, type, starts_at, ends_at, deals_status, search_text);
    `,
  },
}
