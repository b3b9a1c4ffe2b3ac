import type { Tables } from '../../../storage/tables'

/** What people do on a product's page. */
export const productPageTables: Tables = {
  name: 'productPage',
  steps: {
    1: `
      CREATE TABLE product_review (
        id TEXT PRIMARY KEY,
        product_id TEXT NOT NULL REFERENCES product (product_id) ON DELETE CASCADE,
        user_id TEXT NOT NULL REFERENCES user (user_id) ON DELETE CASCADE,
        /* 0 if no stars were given. */
        rating REAL NOT NULL,
        /* Where it was bought: "1" through the app, "2" elsewhere. */
        type TEXT NOT NULL,
        description TEXT NOT NULL,
        /* The names of its photos, as JSON. */
        photos TEXT NOT NULL,
        created_at TEXT NOT NULL,
        UNIQUE (product_id, user_id)
      );

      CREATE TABLE wishlist (
        /* Counts up, and so gives the order. */
        entry INTEGER PRIMARY KEY,
        user_id TEXT NOT NULL REFERENCES user (user_id) ON DELETE CASCADE,
        product_id TEXT NOT NULL REFERENCES product (product_id) ON DELETE CASCADE,
        UNIQUE (user_id, product_id)
      );

      /* Each row is one view. */
      CREATE TABLE product_view (
        product_id TEXT NOT NULL REFERENCES product (product_id) ON DELETE CASCADE,
        day TEXT NOT NULL,
        device_id TEXT NOT NULL,
        zipcode TEXT NOT NULL,
        PRIMARY KEY (product_id, day, device_id)
      ) WITHOUT ROWID;

      CREATE TABLE product_report (
        product_id TEXT NOT NULL REFERENCES product (product_id) ON DELETE CASCADE,
        user_id TEXT NOT NULL REFERENCES user (user_id) ON DELETE CASCADE,
        report_reason TEXT NOT NULL,
        description TEXT NOT NULL,
        created_at TEXT NOT NULL
      );

      CREATE TABLE product_sold_reason (
        product_id TEXT NOT NULL REFERENCES product (product_id) ON DELETE CASCADE,
        mark_sold_reason TEXT NOT NULL,
        other_reason TEXT NOT NULL,
        created_at TEXT NOT NULL
      );
    `,
  },
}
