/*
 * Defines the product table in numbered steps. Step 1 creates it, and the later ones add columns
 * and replace an index. They build on each other and work only in ascending order: the index of
 * step 4 covers `due_at` and `deleted_at`, which step 2 adds. The code for products writes rows
 * with lists and records turned into JSON text, along with two columns worked out for sorting and
 * searching. These two, `lowest_cents` and `search_text`, have no default, so an insert that
 * leaves them out fails.
 */
import type { Tables } from '../../storage/tables'

/**
 * Columns that are added later are NOT NULL with a default, because SQLite needs a value for the
 * rows already there. Only `deleted_at` may be NULL, which means not deleted. The defaults have to
 * suit the readers: `vendor_ids` starts as '[]' since `productRow` parses it directly, and empty
 * text would throw. Prices are text, and as text "9" sorts after "10", so lists sort by the
 * integer `lowest_cents`. The indexes for newest and cheapest include `product_id`, which settles
 * the order of equal values. Deleting a user's row deletes their products too.
 */
export const productTables: Tables = {
  name: 'product',
  steps: {
    1: `
      CREATE TABLE product (
        product_id TEXT PRIMARY KEY,
        user_id TEXT NOT NULL REFERENCES user (user_id) ON DELETE CASCADE,
        name TEXT NOT NULL,
        description TEXT NOT NULL DEFAULT '',
        tags TEXT NOT NULL DEFAULT '',
        price TEXT NOT NULL,
        quantity TEXT NOT NULL DEFAULT '1',
        product_status TEXT NOT NULL,
        category_id TEXT NOT NULL,
        sub_category_id TEXT NOT NULL DEFAULT '',
        child_category_id TEXT NOT NULL DEFAULT '',
        pro_condition_id TEXT NOT NULL DEFAULT '',
        media TEXT NOT NULL DEFAULT '[]',
        video_thumbs TEXT NOT NULL DEFAULT '[]',
        new_variants TEXT NOT NULL DEFAULT '',
        ship_nationwise TEXT NOT NULL DEFAULT '0',
        vendor_ids TEXT NOT NULL DEFAULT '[]',
        locally_made TEXT NOT NULL DEFAULT '0',
        min_offer_amount TEXT NOT NULL DEFAULT '',
        zipcode TEXT NOT NULL,
        phase TEXT NOT NULL DEFAULT '3.0',
        created_at TEXT NOT NULL,
        /* Worked out when the product is saved, for the lists. */
        lowest_cents INTEGER NOT NULL,
        search_text TEXT NOT NULL
      );
      CREATE INDEX product_newest ON product (created_at DESC, product_id);
      CREATE INDEX product_cheapest ON product (lowest_cents, product_id);
      CREATE INDEX product_newest_of_category ON product (category_id, created_at DESC, product_id);
      CREATE INDEX product_of_seller ON product (user_id, created_at DESC);
    `,
    2: `
      ALTER TABLE product ADD location TEXT NOT NULL DEFAULT '';
      ALTER TABLE product ADD sub_attribute TEXT NOT NULL DEFAULT '';
      ALTER TABLE product ADD old_variants TEXT NOT NULL DEFAULT '';
      ALTER TABLE product ADD shipping TEXT NOT NULL DEFAULT '';
      ALTER TABLE product ADD shipping_free TEXT NOT NULL DEFAULT '0';
      ALTER TABLE product ADD carrier TEXT NOT NULL DEFAULT '';
      ALTER TABLE product ADD truck_delivery TEXT NOT NULL DEFAULT '0';
      ALTER TABLE product ADD delivery_price TEXT NOT NULL DEFAULT '';
      ALTER TABLE product ADD vicinora_d_to_d TEXT NOT NULL DEFAULT '0';
      ALTER TABLE product ADD car_delivery_price TEXT NOT NULL DEFAULT '';
      ALTER TABLE product ADD d2d_address TEXT NOT NULL DEFAULT '';
      ALTER TABLE product ADD d2d_place_id TEXT NOT NULL DEFAULT '';
      ALTER TABLE product ADD d2d_apartment_no TEXT NOT NULL DEFAULT '';
      ALTER TABLE product ADD d2d_description TEXT NOT NULL DEFAULT '';
      ALTER TABLE product ADD d2d_preferred_timing TEXT NOT NULL DEFAULT '1';
      ALTER TABLE product ADD d2d_options TEXT NOT NULL DEFAULT '';
      ALTER TABLE product ADD schedule_date TEXT NOT NULL DEFAULT '';
      ALTER TABLE product ADD schedule_time TEXT NOT NULL DEFAULT '';
      ALTER TABLE product ADD timezone TEXT NOT NULL DEFAULT '';
      /* When that is, in UTC. Empty without a schedule. */
      ALTER TABLE product ADD due_at TEXT NOT NULL DEFAULT '';
      /* A deleted listing keeps its row, for its orders and chats. */
      ALTER TABLE product ADD deleted_at TEXT;
    `,
    3: `
      ALTER TABLE product ADD helper_allowed TEXT NOT NULL DEFAULT '1';
      ALTER TABLE product ADD max_order_d2d TEXT NOT NULL DEFAULT '';
      ALTER TABLE product ADD paid_id TEXT NOT NULL DEFAULT '';
    `,
    4: `
      /* With all that lists choose by: they read the rows that they show, and no others. */
      DROP INDEX product_newest;
      CREATE INDEX product_newest ON product
        (created_at DESC, product_id, user_id, zipcode, ship_nationwise, product_status, due_at, deleted_at, search_text);
    `,
  },
}
